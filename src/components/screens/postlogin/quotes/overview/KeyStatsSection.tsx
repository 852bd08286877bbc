import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { signOf } from '@/components/common/values/signOf';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { about } from '@/services/quotes/quoteCalls';
import { BasisSwitch } from '../BasisSwitch';
import { getKeyStatRequest } from '../quoteCalls';
import type { Basis, KeyStats } from '../quoteRecords';
import { type LoadingSection, quietly, Section } from '../Section';
import { useChoiceData } from '../useChoiceData';

const FIGURES = [
  ['Market Cap', 'marketCap'],
  ['Beta', 'beta'],
  ['EPS', 'eps'],
  ['Book Value (BV)', 'bookValue'],
  ['Div. Per Share', 'dps'],
  ['Div. Yield', 'divYield'],
  ['P/E', 'pe'],
  ['Industry P/E', 'industryPE'],
  ['Market Lot', 'marketLot'],
  ['Price/Book Value', 'priceBookValue'],
] as const;

const PERIODS = ['1M', '6M', '1Y', '3Y'] as const;

export function KeyStatsSection({ symbol, onLoaded }: LoadingSection) {
  const styles = useStyles(sheet);
  const loaded = useChoiceData<Basis, KeyStats>({
    first: 'Standalone',
    load: ({ ask }, type) => ask(getKeyStatRequest, { ...about(symbol), type }).finally(onLoaded),
    onFailure: quietly,
  });
  const { data: stats = {}, superseded, choice, choose } = loaded;
  const gain = (percent: string | undefined) =>
    percent && <Text style={signOf(percent) === 'up' ? styles.gain : styles.loss}>{percent} %</Text>;
  return (
    <Section title="Key Stats">
      <View style={styles.body}>
        <BasisSwitch chosen={choice} onChoose={choose} />
        <View style={superseded && styles.faded}>
          <ValueGrid
            spread={false}
            cells={[
              ...FIGURES.map(([label, member]) => ({ label, value: stats[member] })),
              { label: 'Delivery %', value: stats.delPercent && `${stats.delPercent} %` },
              ...PERIODS.map((period) => ({ label: `${period} Returns`, value: gain(stats[period]) })),
            ]}
          />
        </View>
        <OutdatedLine list={loaded} />
      </View>
    </Section>
  );
}

const sheet = themedStyles((c) => ({
  body: { gap: 16, paddingHorizontal: '5%' },
  faded: { opacity: 0.3 },
  gain: { color: c.GREEN },
  loss: { color: c.RED_TEXT },
}));
