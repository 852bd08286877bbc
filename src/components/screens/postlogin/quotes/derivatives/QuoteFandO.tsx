import { useState } from 'react';
import { type ScrollViewProps, View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { EmptyView } from '@/components/common/list/EmptyView';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { UnfoldingPage } from '@/components/common/motion/UnfoldingPage';
import { Loader } from '@/components/common/screen/Loader';
import { useInTurn } from '@/components/common/screen/useInTurn';
import { useOnShown } from '@/components/common/screen/useOnShown';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { awaitsChoice } from '@/services/api/loaded';
import { about } from '@/services/quotes/quoteCalls';
import { TYPE } from '@/utils/fonts';
import { eventNames, type SymbolRecord } from '@/utils/symbols';
import { QuotePage } from '../collapsing';
import { getFuture } from '../quoteCalls';
import { FutureRow } from './FutureRow';
import { ChainColumns, OptionsChainItem } from './OptionsChainItem';
import { useOptionChain } from './useOptionChain';

const PARTS = ['futures', 'chain'] as const;

/** The server has refused with "no data". A reply with an empty list is something else. */
const isUnavailable = ({ state, reply }: { state: string; reply: unknown }) => state === 'empty' && !reply;

/** The symbol's futures and its option chain. Not live, but loaded when the tab is shown. */
export function QuoteFandO({ symbol }: { symbol: SymbolRecord }) {
  const styles = useStyles(sheet);
  const { pickOne } = useSheet();
  const [showAll, setShowAll] = useState(false);
  const futures = useServerList({
    load: ({ ask }) => ask(getFuture, about(symbol)),
    rows: (reply) => reply.futures?.filter((future) => future.symObj) ?? [],
  });
  const { chain, filterList, optedFilter, pick } = useOptionChain(symbol);
  useOnShown(() => logAnalyticsEvent(ANALYTICS_IDS.QUOTE_FNO, eventNames(symbol)));

  const lists = [futures, chain];
  const loading = lists.some((list) => list.state === 'loading' || awaitsChoice(list));
  const failed = lists.filter(({ state }) => state === 'failed');
  // Also without strikes, so that the client can choose another expiry, in the same place.
  const hasChain = chain.rows.length > 0 || filterList.length > 0;
  const isMissing = { futures: futures.state === 'loading', chain: chain.state === 'loading' && !hasChain };
  const { order } = useInTurn(PARTS, (part) => (isMissing[part] ? 'loading' : 'shown'), true);
  const isCovered = order.length === 0;
  const areFuturesLast = order[0] === 'chain' && hasChain;
  const pickExpiry = () =>
    pickOne({
      options: filterList.map((key) => ({ key, label: key })),
      chosen: optedFilter,
      repicks: true,
      onPick: pick,
    });

  const contracts = futures.rows.map((future, place) => (
    <View key={future.symObj.symbolToken}>
      {place > 0 && <RowLine />}
      <FutureRow future={future} />
    </View>
  ));
  const band = <View style={styles.band} />;
  const head = (futures.reply || hasChain) && (
    <>
      {!areFuturesLast && contracts}
      {!lists.some(isUnavailable) && band}
      {!isMissing.chain && (
        <View style={styles.titleRow}>
          {!isUnavailable(chain) && (
            <Text accessibilityRole="header" style={styles.title}>
              Option Chain
            </Text>
          )}
          <Touchable hitSlop={4} style={styles.filter} onPress={pickExpiry}>
            <Text numberOfLines={1} style={styles.filterText}>
              {optedFilter || 'No Data'}
            </Text>
            <Icon name="DownArrow" size={16} />
          </Touchable>
        </View>
      )}
      {chain.rows.length > 0 && (
        <>
          <ChainColumns showAll={showAll} onToggle={() => setShowAll(!showAll)} />
          <RowLine />
        </>
      )}
    </>
  );
  const notice = () => {
    if (failed.length > 0)
      return (
        <RequestFailedView
          height={head ? 0 : undefined}
          refresh={() => failed.map(({ reload }) => reload())}
        />
      );
    if (!head && lists.every(isUnavailable)) return <EmptyView text="F&O is not available" />;
    return chain.rows.length === 0 ? <Text style={styles.nothing}>No data available</Text> : null;
  };
  return (
    <View style={styles.tab}>
      <View aria-hidden={isCovered} style={styles.tab}>
        <FlatList
          data={chain.rows}
          keyExtractor={({ strikePrice }) => strikePrice}
          renderScrollComponent={asUnfoldingPage}
          renderItem={({ item }) => <OptionsChainItem item={item} showAll={showAll} />}
          ItemSeparatorComponent={RowLine}
          ListHeaderComponent={head || null}
          ListFooterComponent={
            <>
              {!loading && notice()}
              {areFuturesLast && contracts.length > 0 && band}
              {areFuturesLast && contracts}
            </>
          }
          // Without futures above it, the notice is centred.
          ListFooterComponentStyle={head ? undefined : styles.footer}
          contentContainerStyle={styles.content}
        />
      </View>
      <OutdatedLine list={lists} />
      {loading && <Loader opaque={isCovered} />}
    </View>
  );
}

function StrikesPage({ children, ...props }: ScrollViewProps) {
  return (
    <QuotePage {...props}>
      <UnfoldingPage>{children}</UnfoldingPage>
    </QuotePage>
  );
}

const asUnfoldingPage = (props: ScrollViewProps) => <StrikesPage {...props} />;

const sheet = themedStyles((c) => ({
  tab: { flex: 1 },
  content: { paddingBottom: 20 },
  band: { height: 6, backgroundColor: c.HORIZONTAL_LINE },
  titleRow: { height: 60, flexDirection: 'row', alignItems: 'center', paddingHorizontal: '5%' },
  title: { ...TYPE.bodyStrong, color: c.HEADER_TEXT },
  filter: {
    height: 36,
    maxWidth: '60%',
    marginLeft: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.TOGGLE_BORDER,
  },
  filterText: { flexShrink: 1, ...TYPE.smallStrong, color: c.HEADER_TEXT },
  footer: { flexGrow: 1 },
  nothing: { padding: 40, textAlign: 'center', ...TYPE.small, color: c.FA_SUBTXT },
}));
