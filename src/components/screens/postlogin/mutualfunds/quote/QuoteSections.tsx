import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { DARK, useLook } from '../look';
import { Chip } from '../pieces/Chip';
import { Divider } from '../pieces/Divider';
import { FundRows } from '../pieces/FundRows';
import { noAction } from '../pieces/noAction';
import { type Figures, FUNDS, QUOTE_FIGURES } from '../samples';

const MULTIPLES = ['2x', '4x', '1Y', '5x', '10x'];

export function QuoteSections() {
  const look = useLook();
  return (
    <>
      <Section title="Top Stocks in portfolio" seeAll figures={QUOTE_FIGURES.topStocks} />
      <Section title="Sector Allocation" seeAll figures={QUOTE_FIGURES.sectors} />
      <Section title="Peer Comparison" seeAll figures={QUOTE_FIGURES.peers} />
      <FundMultiplier />
      <Section title="Current Asset Allocation" figures={QUOTE_FIGURES.assets} />
      <Section title="Market Cap Distribution" figures={QUOTE_FIGURES.marketCaps} />
      <Section title="Indicators" figures={QUOTE_FIGURES.indicators} />
      <View style={[look.block, styles.overRows]}>
        <Heading title="Funds in this Category" seeAll />
      </View>
      <FundRows funds={FUNDS} />
      <Divider />
    </>
  );
}

interface HeadingProps {
  title: string;
  seeAll?: boolean;
}

function Heading({ title, seeAll }: HeadingProps) {
  const look = useLook();
  return (
    <View style={look.spread}>
      <Text accessibilityRole="header" style={look.heading}>
        {title}
      </Text>
      {seeAll && (
        <Touchable hitSlop={12} style={styles.link} onPress={noAction}>
          <Text style={look.link}>{'See All '}</Text>
          <Icon name="FrontArrow" size={16} color={DARK.INDICATOR} />
        </Touchable>
      )}
    </View>
  );
}

function Section({ figures, ...heading }: HeadingProps & { figures: Figures }) {
  const look = useLook();
  return (
    <>
      <Divider />
      <View style={look.block}>
        <Heading {...heading} />
        {figures.map(([label, value]) => (
          <View key={label + value} style={look.spread}>
            <Text style={[look.quiet, look.fill]}>{label}</Text>
            <Text style={[look.name, styles.figure]}>{value}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

function FundMultiplier() {
  const look = useLook();
  return (
    <>
      <Divider />
      <View style={look.block}>
        <Heading title="Fund Multiplier" />
        <Text style={look.quiet}>Time Taken To Multiply</Text>
        <View style={look.row}>
          {MULTIPLES.map((multiple) => (
            <Chip key={multiple} text={multiple} active={multiple === '2x'} onPress={noAction} />
          ))}
        </View>
        {QUOTE_FIGURES.multiplier.map(([label, time]) => (
          <View key={label} style={look.row}>
            <Text style={[look.quiet, styles.barLabel]}>{label}</Text>
            <View style={styles.bar} />
            <Text style={[look.name, look.fill, styles.figure]}>{time}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center' },
  figure: { minWidth: '20%', textAlign: 'right' },
  overRows: { paddingBottom: 0 },
  barLabel: { minWidth: 52 },
  bar: { width: '30%', height: 8, borderRadius: 4, backgroundColor: DARK.INDICATOR },
});
