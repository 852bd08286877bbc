import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { useServerList } from '@/components/common/list/useServerList';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useSheet } from '@/components/common/sheet/useSheet';
import { priceStamp } from '@/services/streaming/liveFields';
import { currentUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import type { SegmentType } from '@/utils/marketFilters';
import { getIndexOverview } from '../marketCalls';
import { SEGMENTS } from '../segments';
import { type Card, inCardOrder, indexID, withOnCard } from './cardOrder';
import { PAGES } from './pages';
import { SectionLoader } from './SectionLoader';

const NO_PINS = { EQUITY: null, DERIVATIVE: null, CURRENCY: null, COMMODITY: null };

/** Loads a page on focus and after a pull: first the indices, then everything else. */
export function useMarketPage(segmentType: SegmentType) {
  const { assetType } = SEGMENTS[segmentType];
  const { indexKey } = PAGES[segmentType];
  const [loader] = useState(() => new SectionLoader(segmentType));
  const sections = useSyncExternalStore(loader.subscribe, loader.getSnapshot, loader.getSnapshot);
  useWhileFocused(useCallback(() => () => loader.cancel(), [loader]));

  const indices = useServerList({
    async load({ ask }) {
      const stamp = priceStamp();
      const askedAt = performance.now();
      const { indexList, date } = await ask(getIndexOverview, { segmentType });
      const took = performance.now() - askedAt;
      const pair = (await currentUser())?.MARKET_INDEX?.[assetType];
      return { date, took, symbols: inCardOrder(indexList.map(stamp), pair, indexKey) };
    },
    rows: ({ symbols }) => symbols,
    onReply: ({ took }, reason) => loader.load(reason, took),
  });
  const { pending } = indices;
  useEffect(() => (pending ? loader.makeWay() : undefined), [loader, pending]);

  const refresh = () => {
    loader.notePull();
    indices.refresh();
  };

  // The page may reload while the sheet is open, so the choice applies to the current rows.
  const pin = (card: Card, chosen: string) =>
    indices.replaceRows((rows) => {
      const changed = withOnCard(rows, card, chosen);
      if (changed !== rows) {
        void updateCurrentUser(({ MARKET_INDEX }) => ({
          MARKET_INDEX: { ...NO_PINS, ...MARKET_INDEX, [assetType]: changed.slice(0, 2) },
        }));
      }
      return changed;
    });
  const { pickOne } = useSheet();
  const chooseIndex = (card: Card) => {
    const onCard = indices.rows[card];
    pickOne({
      title: 'Indices',
      options: indices.rows.map((row) => ({ key: indexID(row), label: row.symbol })),
      chosen: onCard && indexID(onCard),
      repicks: true,
      onPick: (chosen) => pin(card, chosen),
    });
  };

  return { indices, refresh, chooseIndex, sections, loader };
}
