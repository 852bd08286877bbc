import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { TYPE } from '@/utils/fonts';
import { joinTexts, type SymbolRecord } from '@/utils/symbols';

export function MovableSymbol({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { exch, symDetails2, compName } = symbol;
  return (
    <>
      <FittedText style={styles.symbol}>{symbol.symbol}</FittedText>
      <Text numberOfLines={1} style={styles.details}>
        {symDetails2 === compName ? exch : joinTexts(exch, symDetails2)}
      </Text>
    </>
  );
}

const sheet = themedStyles((c) => ({
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  details: { ...TYPE.caption, color: c.SUB_TEXT },
}));
