import { View } from 'react-native';
import { useReorderableDrag } from 'react-native-reorderable-list';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { fullName, type SymbolRecord } from '@/utils/symbols';

export function MovableSymbol({ symbol, onRemove }: { symbol: SymbolRecord; onRemove: () => void }) {
  const styles = useStyles(sheet);
  const drag = useReorderableDrag();
  const { exch, symDetails2, compName } = symbol;
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={`Remove ${fullName(symbol)}`}
        style={styles.button}
        // Not at the first touch: the next row would slide under the finger and take its release.
        onPress={onRemove}
      >
        <Icon name="Delete" size={22} color={styles.remove.color} />
      </Touchable>
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.symbol}>
          {symbol.symbol}
        </Text>
        <Text numberOfLines={1} style={styles.details}>
          {symDetails2 === compName ? exch : `${exch} ${symDetails2}`}
        </Text>
      </View>
      <Touchable
        accessibilityLabel={`Move ${fullName(symbol)}`}
        style={[styles.button, styles.handle]}
        onPressIn={drag}
      >
        <Icon name="Sort" size={22} color={styles.details.color} />
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 64,
    paddingHorizontal: 8,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.BG_COLOR,
  },
  button: { width: 48, height: 63, alignItems: 'center', justifyContent: 'center' },
  // A browser would scroll the page under the finger.
  handle: { touchAction: 'none' } as object,
  remove: { color: c.WATCHLIST_REMOVE },
  names: { flex: 1, gap: 4 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  details: { ...TYPE.caption, color: c.SUB_TEXT },
}));
