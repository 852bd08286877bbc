import { StyleSheet } from 'react-native';
import { fitting } from '@/components/common/values/fitting';
import { PriceText } from '@/components/common/values/PriceText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/constants/fonts';
import { priceTexts } from '@/services/streaming/liveFields';
import { usePrice } from '@/services/streaming/usePrice';
import { type SymbolRecord, symbolKey } from '@/utils/symbols';

/** The one part of a row that a price redraws. Until the first one arrives it shows what the record holds. */
export function RowPrice({ symbol }: { symbol: SymbolRecord }) {
  const price = usePrice(symbolKey(symbol.streamInfo));
  const texts = price ? priceTexts(price, Number(symbol.precision)) : symbol;
  const { ltp = '0.00', change = '0.00', changePercent = '0.00' } = texts;
  const text = `${change} (${changePercent}%)`;
  const smaller = fitting(text, 16, TYPE.caption);
  return (
    <>
      <PriceText price={ltp} moved={price?.flash} />
      <SignedText
        numberOfLines={1}
        value={change}
        text={text}
        style={smaller ? [styles.change, smaller] : styles.change}
      />
    </>
  );
}

const styles = StyleSheet.create({
  change: { paddingHorizontal: 4, ...TYPE.caption },
});
