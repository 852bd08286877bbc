import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { DepthTable } from './DepthTable';

interface BestFiveTableProps {
  symbol: SymbolRecord;
  sendPriceData: (price: number, side: OrderAction) => void;
}

/** The depth as a sheet over an order's form. Any tap closes it. */
export function BestFiveTable({ symbol, sendPriceData }: BestFiveTableProps) {
  const styles = useStyles(sheet);
  const { closePopUp } = useSheet();
  const pick = (price: number, side: OrderAction) => {
    sendPriceData(price, side);
    closePopUp();
  };
  return (
    <Touchable
      accessibilityRole="none"
      accessible={false}
      tabIndex={-1}
      activeOpacity={1}
      onPress={closePopUp}
    >
      <Text accessibilityRole="header" style={styles.title}>
        Market Depth
      </Text>
      <DepthTable symbol={symbol} look="sheet" onPick={pick} onPickNothing={closePopUp} />
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  title: { ...TYPE.heading, paddingHorizontal: 20, paddingBottom: 14, color: c.SYMBOL_SILVER },
}));
