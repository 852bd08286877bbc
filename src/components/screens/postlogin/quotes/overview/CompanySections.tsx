import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/components/common/screen/ErrorBoundary';
import { useInTurn } from '@/components/common/screen/useInTurn';
import type { SymbolRecord } from '@/utils/symbols';
import { Section } from '../Section';
import { EventsSection } from './EventsSection';
import { KeyStatsSection } from './KeyStatsSection';
import { StockAlerts } from './StockAlerts';

const SECTIONS = ['Stock Alerts', 'Events', 'Key Stats'] as const;
type Title = (typeof SECTIONS)[number];

interface CompanySectionsProps {
  symbol: SymbolRecord;
  has: { stockAlerts: boolean; events: boolean; keyStats: boolean };
  /** Undefined if the quote has no such tab. */
  showNews: (() => void) | undefined;
}

/** What there is to tell about a company. Each section loads by itself, also while it waits for its turn. */
export function CompanySections({ symbol, has, showNews }: CompanySectionsProps) {
  const [hasAlerts, setHasAlerts] = useState(false);
  const [hasEvents, setHasEvents] = useState(false);
  const sections: Record<Title, { isOffered: boolean; isReady: boolean; content: ReactNode }> = {
    'Stock Alerts': {
      isOffered: has.stockAlerts,
      isReady: hasAlerts,
      content: <StockAlerts symbol={symbol} onLoaded={() => setHasAlerts(true)} onSeeAll={showNews} />,
    },
    Events: {
      isOffered: has.events,
      isReady: hasEvents,
      content: <EventsSection symbol={symbol} onLoaded={() => setHasEvents(true)} />,
    },
    // As high without its figures.
    'Key Stats': { isOffered: has.keyStats, isReady: true, content: <KeyStatsSection symbol={symbol} /> },
  };
  const { order } = useInTurn(SECTIONS, (title) => {
    if (!sections[title].isOffered) return 'hidden';
    return sections[title].isReady ? 'shown' : 'loading';
  });
  const waiting = SECTIONS.filter((title) => sections[title].isOffered && !order.includes(title));
  return [...order, ...waiting].map((title) => (
    <View key={title} style={waiting.includes(title) && styles.waiting}>
      {/** An error in one section must not hide the others. */}
      <ErrorBoundary name={title} frame={(failed) => <Section title={title}>{failed}</Section>}>
        {sections[title].content}
      </ErrorBoundary>
    </View>
  ));
}

const styles = StyleSheet.create({ waiting: { display: 'none' } });
