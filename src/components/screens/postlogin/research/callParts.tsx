import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import type { Palette } from '@/constants/colors';
import { TYPE } from '@/utils/fonts';
import type { ResearchCall } from './researchRecords';

/** The parts that a call's card and its sheet have in common. */

interface CallProps {
  call: ResearchCall;
}

const STAGE_COLOURS = new Map<string, readonly [text: keyof Palette, fill: keyof Palette]>([
  ['ENTRY', ['GREEN_TXT', 'CALL_ACTION_BG1']],
  ['EXIT', ['TEXT_ERROR', 'CALL_ACTION_BG2']],
]);

/** `spread` aligns date and type at the right edge, instead of next to the stage. */
export function CallHead({ call: { callAction, date, callType }, spread }: CallProps & { spread?: boolean }) {
  const styles = useStyles(sheet);
  const c = useTheme().colorPalette;
  const [color, fill] = STAGE_COLOURS.get(callAction) ?? ['LOGIN_BTN_BLUE', 'CALL_ACTION_BG3'];
  return (
    <View style={styles.head}>
      <Tag text={callAction} color={c[color]} fill={c[fill]} />
      <Text style={[styles.detail, styles.date, spread && styles.right]}>{date}</Text>
      <View style={styles.bar} />
      <Text numberOfLines={1} style={[styles.detail, styles.type]}>
        {callType}
      </Text>
    </View>
  );
}

export function RevisedMark({ call }: CallProps) {
  return call.isRevised === 'true' ? <Tag text="REVISED" /> : null;
}

export function CallPrices({ call }: CallProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <View style={styles.dividers} />
      <ValueGrid
        cells={[
          { label: 'Entry Price', value: call.entryPrice },
          { label: 'Stop Loss', value: call.slPrice },
          { label: 'LTP', value: call.ltp },
        ]}
      />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  date: { flexShrink: 0 },
  right: { marginLeft: 'auto' },
  type: { flexShrink: 1 },
  bar: { width: 1, height: 12, backgroundColor: c.KEY_BORDER },
  dividers: {
    position: 'absolute',
    left: '33.3%',
    width: '33.3%',
    height: '100%',
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
}));
