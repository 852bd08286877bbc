import { type ComponentRef, Fragment, useEffect, useRef } from 'react';
import { ActivityIndicator } from 'react-native';
import { RefreshControl } from '@/components/common/base/RefreshControl';
import { ScrollView } from '@/components/common/base/ScrollView';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { useInTurn } from '@/components/common/screen/useInTurn';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import { goTo } from '@/services/navigation';
import type { SegmentType } from '@/utils/marketFilters';
import { isMover } from '../movers/moverCalls';
import { SEGMENTS } from '../segments';
import { MarketPrimeIndices } from './MarketPrimeIndices';
import { Overview } from './Overview';
import { ActionsPanel, FiiDiiPanel, LivePanel, OIPanel, ResultsPanel, RolloverPanel } from './Panels';
import { PAGES } from './pages';
import { useMarketPage } from './useMarketPage';

const openAllIndices = () => goTo(SCREEN_ID.ALL_INDICES, { segmentType: 'Equity', exchange: ['NSE', 'BSE'] });

/** The overview of a segment. Only the indices have live prices; the rest is loaded on focus and after a pull. */
export function MarketPage({ segment }: { segment: SegmentType }) {
  const styles = useStyles(sheet);
  const { indices, refresh, chooseIndex, sections, loader } = useMarketPage(segment);
  const { data, pending, picked } = sections;
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  useScrollToStartOnFocus(page);
  useEffect(() => logAnalyticsEvent(SEGMENTS[segment].screenEvent), [segment]);

  const { order, isWaiting } = useInTurn(PAGES[segment].sections, (name) => {
    if (data[name] === undefined) return 'loading';
    return data[name] ? 'shown' : 'hidden';
  });
  const parts = {
    live: data.live && <LivePanel live={data.live} />,
    movers: (
      <Overview
        segment={segment}
        slots={order.flatMap((name) => (isMover(name) && data[name] ? { name, data: data[name] } : []))}
      />
    ),
    actions: data.actions && <ActionsPanel actions={data.actions} />,
    results: data.results && <ResultsPanel results={data.results} />,
    fiiDii: data.fiiDii && <FiiDiiPanel fiiDii={data.fiiDii} />,
    oi: data.oi && <OIPanel oi={data.oi} segment={segment} picked={picked.oi} onChoose={loader.chooseOI} />,
    rollover: data.rollover && (
      <RolloverPanel rollover={data.rollover} picked={picked.rollover} onChoose={loader.chooseRollover} />
    ),
  };
  // The movers are one part of the page, with a card for each.
  const shownParts = new Set(order.map((name) => (isMover(name) ? 'movers' : name)));
  const nothingElse = order.length === 0 && !pending && !isWaiting;
  // The rest is asked for only once the indices have been loaded again.
  const isBare = indices.state === 'data' && nothingElse;
  return (
    <>
      <ScrollView
        ref={page}
        contentContainerStyle={styles.page}
        refreshControl={
          <RefreshControl refreshing={indices.refreshing || pending === 'pull'} onRefresh={refresh} />
        }
      >
        <ListStates list={indices} empty={nothingElse && <EmptyView text="No data available" />} />
        {indices.state === 'data' && (
          <MarketPrimeIndices
            symbols={indices.rows}
            date={indices.reply?.date ?? ''}
            onChange={chooseIndex}
            onSeeAll={segment === 'Equity' ? openAllIndices : undefined}
          />
        )}
        {[...shownParts].map((name) => (
          <Fragment key={name}>{parts[name]}</Fragment>
        ))}
        {isBare && !indices.pending && indices.stale && <RequestFailedView refresh={refresh} />}
        {(pending === 'first' || isWaiting || (isBare && indices.pending)) && (
          <ActivityIndicator accessibilityLabel="Loading" color={styles.spinner.color} style={styles.more} />
        )}
      </ScrollView>
      <OutdatedLine list={indices} />
    </>
  );
}

const sheet = themedStyles((c) => ({
  page: { flexGrow: 1 },
  more: { padding: 24 },
  spinner: { color: c.INDICATOR },
}));
