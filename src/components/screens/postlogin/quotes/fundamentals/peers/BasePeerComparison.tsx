import { StyleSheet } from 'react-native';
import { RefreshControl } from '@/components/common/base/RefreshControl';
import { ScrollView } from '@/components/common/base/ScrollView';
import { DataScreen } from '@/components/common/header/DataScreen';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { SCREEN_ID } from '@/constants/screens';
import type { Load } from '@/services/api/DataLoader';
import { useParams } from '@/services/navigation';
import { about } from '@/services/quotes/quoteCalls';
import { BasisSwitch } from '../../BasisSwitch';
import type { Basis } from '../../quoteRecords';
import { useChoiceData } from '../../useChoiceData';
import {
  getPeerComparisonKeyParameters,
  getPeerComparisonPerformance,
  getPeerComparisonRatios,
} from '../fundamentalsCalls';
import type { PeerComparisonRow, PeerParameter, PeerPerformance, PeerRatio } from '../fundamentalsRecords';
import { LoadedFigures } from '../LoadedFigures';
import { type PeerColumn, PeerTable } from './PeerTable';

const RATIOS: PeerColumn<PeerRatio>[] = [
  { label: 'LTP', field: 'ltp' },
  { label: 'P/E(x)', field: 'pe' },
  { label: 'P/B(x)', field: 'pb' },
  { label: 'ROCE(%)', field: 'ce' },
  { label: 'D/E(x)', field: 'de' },
  { label: 'NET PROFIT\nRATIO(%)', field: 'netProfRatio', wide: true },
];

const KEY_PARAMETERS: PeerColumn<PeerParameter>[] = [
  { label: 'MARKET CAP\n(In Rs.Cr)', field: 'marketCap', wide: true },
  { label: 'SALES\n(In Rs.Cr)', field: 'sales', wide: true },
  { label: 'NET PROFIT\n(In Rs.Cr)', field: 'netProf', wide: true },
];

const PERFORMANCE: PeerColumn<PeerPerformance>[] = [
  { label: 'LTP', field: 'ltp' },
  ...(['1M', '3M', '6M', '1Y', '2Y', '5Y'] as const).map((field) => ({ label: field, field, signed: true })),
];

export const BasePeerComparison = screen(function PeerComparison() {
  const { symbol } = useParams<'Base Peer Comparison'>();
  const company = about(symbol);
  const tabs = [
    {
      key: SCREEN_ID.PEER_COMPARISON_RATIOS,
      label: 'Ratios',
      page: (
        <Peers
          switches
          columns={RATIOS}
          load={async ({ ask }, type) => (await ask(getPeerComparisonRatios, { ...company, type })).ratios}
        />
      ),
    },
    {
      key: SCREEN_ID.PEER_COMPARISON_KEY_PARAMETERS,
      label: 'Key Parameters',
      page: (
        <Peers
          switches
          columns={KEY_PARAMETERS}
          load={async ({ ask }, type) =>
            (await ask(getPeerComparisonKeyParameters, { ...company, type })).keyParams
          }
        />
      ),
    },
    {
      key: SCREEN_ID.PEER_COMPARISON_PERFORMANCE,
      label: 'Performance',
      page: (
        <Peers
          columns={PERFORMANCE}
          load={async ({ ask }) => (await ask(getPeerComparisonPerformance, company)).performances}
        />
      ),
    },
  ];
  return (
    <DataScreen title={`PEER COMPARISON - ${symbol.symbol}`} tabbed>
      <TopTabs tabs={tabs} />
    </DataScreen>
  );
});

interface PeersProps<Field extends string> {
  columns: readonly PeerColumn<Field>[];
  load: (load: Load, type: Basis) => Promise<PeerComparisonRow<NoInfer<Field>>[] | undefined>;
  /** Between standalone and consolidated figures. */
  switches?: boolean;
}

function Peers<Field extends string>({ columns, load, switches }: PeersProps<Field>) {
  const peers = useChoiceData<Basis, PeerComparisonRow<Field>[]>({
    first: 'Standalone',
    load: async (calls, type) => ((await load(calls, type)) ?? []).filter((peer) => peer?.symObj),
    isEmpty: (rows) => rows.length === 0,
    clearOn: () => true,
  });
  return (
    <>
      {switches && <BasisSwitch wide chosen={peers.choice} onChoose={peers.choose} style={styles.switch} />}
      <ScrollView
        style={styles.figures}
        contentContainerStyle={styles.page}
        refreshControl={<RefreshControl refreshing={peers.refreshing} onRefresh={peers.refresh} />}
      >
        <LoadedFigures of={peers}>
          {peers.data && <PeerTable columns={columns} peers={peers.data} />}
        </LoadedFigures>
      </ScrollView>
      <OutdatedLine list={peers} />
    </>
  );
}

const styles = StyleSheet.create({
  switch: { marginHorizontal: '5%', marginTop: 16 },
  figures: { marginTop: 16 },
  page: { flexGrow: 1, paddingBottom: 16 },
});
