import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';
import { isEmptyObject } from '@/utils/symbols';
import { inBrackets } from '../engine/SignedFigure';
import { Total, Totals, TotalsBox, TotalsPair } from '../engine/Totals';
import type { AllocationEntry, Grouping, PortfolioMover, PortfolioReportData } from '../reportRecords';
import { MarketCapRing, SectorBars } from './AllocationCharts';

const GROUPINGS = [
  { key: 'sector', label: 'Sector' },
  { key: 'marketcap', label: 'Market Cap' },
] as const;

interface PortfolioHeadProps {
  report: PortfolioReportData;
  grouping: Grouping;
  entries: readonly AllocationEntry[];
  onGrouping: (grouping: Grouping) => void;
}

/** The totals, the day's movers and the allocation, above the holdings. */
export function PortfolioHead({ report, grouping, entries, onGrouping }: PortfolioHeadProps) {
  const styles = useStyles(sheet);
  const sums = report.totalSummary ?? {};
  const movers = report.todayMovers ?? {};
  return (
    <View style={styles.head}>
      <Totals heading="My Holdings">
        {!isEmptyObject(sums) && (
          <TotalsBox>
            <TotalsPair
              left={<Total caption="Market Value" value={sums.marketValue} />}
              right={<Total caption="Purchase Value" value={sums.purchaseValue} />}
            />
            <TotalsPair
              left={
                <Profit
                  caption="Unrealised P&L"
                  amount={sums.unRealisedPnL}
                  indicator={sums.unRealisedPnLIndicator}
                />
              }
              right={<Profit caption="Day's P&L" amount={sums.dayPnL} indicator={sums.dayPnLIndicator} />}
            />
          </TotalsBox>
        )}
        {!isEmptyObject(movers) && (
          <TotalsBox shaded>
            <TotalsPair
              left={<Mover caption="Today's Gainer" mover={movers.gainer} sign={1} />}
              right={<Mover caption="Today's Loser" mover={movers.looser} sign={-1} />}
            />
          </TotalsBox>
        )}
        <View style={styles.allocation}>
          <Text accessibilityRole="header" style={styles.heading}>
            Allocation
          </Text>
          <SegmentToggle label="Allocation" options={GROUPINGS} chosen={grouping} onChoose={onGrouping} />
        </View>
        {grouping === 'sector' ? <SectorBars entries={entries} /> : <MarketCapRing entries={entries} />}
      </Totals>
    </View>
  );
}

interface ProfitProps {
  caption: string;
  amount: string | undefined;
  indicator: string | undefined;
}

/** Less prominent than the values next to it if it has no sign. */
function Profit({ caption, amount, indicator }: ProfitProps) {
  const styles = useStyles(sheet);
  const signed = indicator === '+' || indicator === '-';
  return (
    <Total
      caption={caption}
      value={signed ? amount : <Text style={styles.unsigned}>{amount}</Text>}
      indicator={indicator}
    />
  );
}

interface MoverProps {
  caption: string;
  mover: PortfolioMover | undefined;
  /** The colour of the column, whatever the signs of its figures are. */
  sign: number;
}

function Mover({ caption, mover, sign }: MoverProps) {
  const styles = useStyles(sheet);
  if (!mover?.symbol) return null;
  return (
    <View style={styles.mover}>
      <Text style={styles.caption}>{caption}</Text>
      <SignedText value={sign} text={mover.symbol} style={TYPE.item} />
      <FittedText style={styles.moved}>
        <SignedText value={sign} text={`${mover.dayPnL ?? ''} ${inBrackets(mover.dayPnLChPercent)}`} />
      </FittedText>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  head: { paddingBottom: 4 },
  unsigned: { color: c.SUB_TEXT },
  mover: { alignItems: 'center', gap: 2 },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  moved: { textAlign: 'center', ...TYPE.captionStrong },
  allocation: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 8 },
  heading: { ...TYPE.heading, color: c.FA_HEADTXT },
}));
