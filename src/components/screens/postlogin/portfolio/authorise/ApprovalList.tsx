import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { TextInput } from '@/components/common/base/TextInput';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { Footer } from '@/components/common/screen/Footer';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CountBadge } from '@/components/common/values/CountBadge';
import { dismissKeyboard } from '@/platform/keyboard';
import type { EdisApproval } from '@/services/orders/edisCalls';
import { TYPE } from '@/utils/fonts';
import type { EdisApprovalEntry, HoldingRecord } from '../portfolioRecords';
import { allTicked, approvalsOf, changeQty, isAllTicked, toggle, toggleAll } from './approvalChoice';

interface ApprovalListProps {
  offered: readonly EdisApprovalEntry[];
  holdings: readonly HoldingRecord[];
  onProceed: (approvals: EdisApproval[]) => void;
}

export function ApprovalList({ offered, holdings, onProceed }: ApprovalListProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const [choice, setChoice] = useState(() => allTicked(offered));
  const [focused, setFocused] = useState<string>();
  const proceed = () => {
    dismissKeyboard();
    const approvals = approvalsOf(choice, holdings);
    if (approvals) onProceed(approvals);
  };

  const row = ({ symbol, token, qty, totalQty }: EdisApprovalEntry) => {
    const ticked = choice.ticked.includes(token);
    return (
      <View style={styles.row}>
        <View style={styles.line}>
          <Tick label={symbol} ticked={ticked} onPress={() => setChoice((now) => toggle(now, token))} />
          <TextInput
            accessibilityLabel={`Quantity of ${symbol}`}
            keyboardType="number-pad"
            editable={ticked}
            value={String(qty)}
            style={[styles.box, focused === token && styles.focused, !ticked && styles.dimmed]}
            onChangeText={(text) => setChoice((now) => changeQty(now, token, text))}
            onFocus={() => setFocused(token)}
            onBlur={() => setFocused(undefined)}
          />
        </View>
        <Text
          style={[styles.note, styles.right, !ticked && styles.dimmed]}
        >{`Unapproved Qty :  ${totalQty}`}</Text>
      </View>
    );
  };

  return (
    <KeyboardRoom>
      <FlatList
        data={choice.rows}
        keyExtractor={({ token }) => token}
        windowSize={5}
        renderItem={({ item }) => row(item)}
        ListHeaderComponent={
          <View style={styles.row}>
            <Text style={styles.intro}>Select symbols and proceed for CDSL Authorisation</Text>
            <View style={styles.line}>
              <Tick label="Symbols" ticked={isAllTicked(choice)} onPress={() => setChoice(toggleAll)} />
              <CountBadge count={choice.rows.length} />
              <Text style={[styles.note, styles.right, styles.rest]}>QTY</Text>
            </View>
          </View>
        }
      />
      <Footer style={[styles.footer, { paddingBottom: bottom + 12 }]}>
        <Button label="SELECT & PROCEED" disabled={choice.ticked.length === 0} onPress={proceed} />
      </Footer>
    </KeyboardRoom>
  );
}

function Tick({ label, ticked, onPress }: { label: string; ticked: boolean; onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: ticked }}
      style={styles.tick}
      onPress={() => {
        dismissKeyboard();
        onPress();
      }}
    >
      <Picture name={ticked ? 'Blue_Check_Box' : 'UnSelect'} size={22} />
      <Text style={[styles.symbol, !ticked && styles.unticked]}>{label}</Text>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    gap: 4,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  intro: { marginTop: 6, ...TYPE.small, color: c.SUB_TEXT },
  tick: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: 12 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  unticked: { color: c.SUB_TEXT },
  box: {
    width: 110,
    height: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: c.KEY_BORDER,
    textAlign: 'right',
    ...TYPE.field,
    color: c.HEADER_TEXT,
  },
  focused: { borderColor: c.INDICATOR },
  dimmed: { opacity: 0.6 },
  note: { ...TYPE.caption, color: c.SUB_TEXT },
  right: { textAlign: 'right' },
  rest: { flex: 1 },
  footer: { paddingTop: 12, paddingHorizontal: 20 },
}));
