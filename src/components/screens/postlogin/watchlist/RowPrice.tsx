import { usePriceTexts } from '@/components/common/live/usePriceTexts';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { PriceText } from '@/components/common/values/PriceText';
import { SignedText } from '@/components/common/values/SignedText';
import { useMove } from '@/components/common/values/useMove';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';

/** The only part of a row that a price renders again. */
export function RowPrice({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { ltp = '0.00', change = '0.00', changePercent = '0.00' } = usePriceTexts(symbol);
  const text = `${change} (${changePercent}%)`;
  const smaller = fitting(text, 16, TYPE.caption);
  return (
    <>
      <PriceText price={ltp} moved={useMove(ltp)} />
      <SignedText
        numberOfLines={1}
        value={change}
        text={text}
        style={smaller ? [styles.change, smaller] : styles.change}
      />
    </>
  );
}

const sheet = themedStyles(() => ({
  change: { paddingHorizontal: 4, ...TYPE.caption },
}));
