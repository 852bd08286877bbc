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
  const [loaded, setLoaded] = useState<readonly Title[]>([]);
  const loading = (title: Title) => ({
    symbol,
    onLoaded: () => setLoaded((before) => (before.includes(title) ? before : [...before, title])),
  });
  const sections: Record<Title, ReactNode> = {
    'Stock Alerts': has.stockAlerts && <StockAlerts {...loading('Stock Alerts')} onSeeAll={showNews} />,
    Events: has.events && <EventsSection {...loading('Events')} />,
    'Key Stats': has.keyStats && <KeyStatsSection {...loading('Key Stats')} />,
  };
  const missing = SECTIONS.filter((title) => sections[title] && !loaded.includes(title));
  const { order } = useInTurn(SECTIONS, (title) => {
    if (!sections[title]) return 'hidden';
    // The statistics are as high without their figures, so they wait for the others only.
    const isReady = title === 'Key Stats' && missing.length === 1;
    return isReady || !missing.includes(title) ? 'shown' : 'loading';
  });
  const waiting = SECTIONS.filter((title) => sections[title] && !order.includes(title));
  return [...order, ...waiting].map((title) => (
    <View key={title} style={waiting.includes(title) && styles.waiting}>
      {/** An error in one section must not hide the others. */}
      <ErrorBoundary name={title} frame={(failed) => <Section title={title}>{failed}</Section>}>
        {sections[title]}
      </ErrorBoundary>
    </View>
  ));
}

const styles = StyleSheet.create({ waiting: { display: 'none' } });
