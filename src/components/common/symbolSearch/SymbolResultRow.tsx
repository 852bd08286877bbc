import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import { fullName, type SymbolRecord } from '@/utils/symbols';

interface SymbolResultRowProps {
  symbol: SymbolRecord;
  /** The second line. */
  details?: string;
  onPress?: () => void;
  /** A plus, or a tick for a chosen symbol. Disabled without `onPress`. */
  choice?: { chosen: boolean; onPress?: () => void };
}

/** A search result or a recent symbol. */
export function SymbolResultRow({
  symbol,
  details = symbol.symDetails2,
  onPress,
  choice,
}: SymbolResultRowProps) {
  const styles = useStyles(sheet);
  const Names = onPress ? Touchable : View;
  return (
    <View style={styles.row}>
      <Names style={styles.names} onPress={onPress}>
        <FittedText style={styles.symbol}>
          {symbol.symbol} <Text style={styles.exchange}>{symbol.exch}</Text>
        </FittedText>
        <Text numberOfLines={1} style={styles.details}>
          {details}
        </Text>
      </Names>
      {choice && (
        <Touchable
          accessibilityLabel={`${choice.chosen ? 'Remove' : 'Add'} ${fullName(symbol)}`}
          disabled={!choice.onPress}
          style={[styles.choice, !choice.onPress && styles.shut]}
          onPress={choice.onPress}
        >
          <Icon name={choice.chosen ? 'Checked' : 'Add'} size={22} color={styles.mark.color} />
        </Touchable>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    minHeight: 68,
    paddingLeft: '5%',
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  names: { flex: 1, justifyContent: 'center', gap: 4 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  exchange: { ...TYPE.caption, color: c.SUB_TEXT },
  details: { ...TYPE.caption, color: c.SUB_TEXT },
  choice: { width: 64, alignItems: 'center', justifyContent: 'center' },
  shut: { opacity: 0.4 },
  mark: { color: c.TICK },
}));
