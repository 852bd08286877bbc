import { StackActions, useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { SegmentToggle } from '@/components/common/input/SegmentToggle';
import { TabRow } from '@/components/common/tabs/TabRow';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/utils/fonts';
import { Choices, Section } from './Section';

const optionsOf = (...labels: string[]) => labels.map((label) => ({ key: label, label }));
const MOVERS = optionsOf('Top Gainers', 'Top Losers', 'Most Active', '52 Weeks High', '52 Weeks Low');
const EXCHANGES = [...optionsOf('NSE', 'BSE'), { key: 'MCX', label: 'MCX', disabled: true }];

const pageOf = (label: string, count?: number | string) => ({
  key: label,
  label,
  count,
  page: <Page name={label} />,
});
const STATES = [
  pageOf('All'),
  pageOf('Pending', 3),
  pageOf('Executed', '12'),
  pageOf('Cancelled', '0'),
  pageOf('GTC'),
];
const PAGES = [
  { key: 'Regular', label: 'Regular', count: 15, page: <TopTabs look="pills" tabs={STATES} /> },
  pageOf('Basket', 2),
  pageOf('SIPs'),
];

export function Tabs() {
  const { dispatch } = useNavigation();
  const [movers, setMovers] = useState('Top Gainers');
  const [exchange, setExchange] = useState('NSE');
  return (
    <>
      <Section title="Tabs with pages">
        <View style={styles.pages}>
          <TopTabs fixed tabs={PAGES} />
        </View>
        <Choices actions={{ 'Leave the screen': () => dispatch(StackActions.push('Another screen')) }} />
        <TabRow tabs={MOVERS} chosen={movers} onChoose={setMovers} />
      </Section>
      <Section title="Toggles and grids">
        <SegmentToggle label="Exchange" options={EXCHANGES} chosen={exchange} onChoose={setExchange} />
        <SegmentToggle wide label="Market" options={EXCHANGES} chosen={exchange} onChoose={setExchange} />
        <ValueGrid
          cells={[
            { label: 'Invested', value: '12,45,300.00' },
            { label: 'Current value', value: '13,02,118.45' },
            { label: 'Profit', value: <SignedText value="56,818.45" /> },
            { label: 'Pledged', value: 0 },
            { label: 'Average price', value: undefined },
          ]}
        />
      </Section>
    </>
  );
}

/** Tells what it has heard of the focus. */
function Page({ name }: { name: string }) {
  const color = useTheme().colorPalette.SUB_TEXT;
  const [gained, setGained] = useState(0);
  const [lost, setLost] = useState(0);
  useFocusEffect(
    useCallback(() => {
      setGained((times) => times + 1);
      return () => setLost((times) => times + 1);
    }, []),
  );
  const state = useIsFocused() ? 'in focus' : 'out of focus';
  return (
    <Text
      style={[TYPE.small, styles.page, { color }]}
    >{`${name} is ${state}: gained ${gained}, lost ${lost}`}</Text>
  );
}

const styles = StyleSheet.create({ pages: { height: 150 }, page: { padding: 16 } });
