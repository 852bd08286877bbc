import { useState } from 'react';
import { View } from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Text } from '@/components/common/base/Text';
import { useServerList } from '@/components/common/list/useServerList';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { about } from '@/services/quotes/quoteCalls';
import { TYPE } from '@/utils/fonts';
import { widthPer } from '@/utils/sizes';
import { getStockAlerts } from '../quoteCalls';
import { type LoadingSection, quietly, Section } from '../Section';

const CARD_WIDTH = 270;
const GAP = 12;
const STEP = CARD_WIDTH + GAP;

interface StockAlertsProps extends LoadingSection {
  onSeeAll: (() => void) | undefined;
}

export function StockAlerts({ symbol, onLoaded, onSeeAll }: StockAlertsProps) {
  const styles = useStyles(sheet);
  const [index, setIndex] = useState(0);
  const { rows } = useServerList({
    load: ({ ask }) => ask(getStockAlerts, about(symbol)).finally(onLoaded),
    rows: (reply) => reply.newsArray ?? [],
    onFailure: quietly,
  });
  const cards = rows.map((alert, place) => ({ ...alert, place }));
  const centred = (place: number) =>
    Math.max(0, widthPer(5) + place * STEP - (widthPer(100) - CARD_WIDTH) / 2);
  return (
    <Section title="Stock Alerts" onSeeAll={onSeeAll}>
      {cards.length > 0 && (
        <>
          <ScrollView
            horizontal
            disableIntervalMomentum
            decelerationRate="fast"
            snapToOffsets={cards.map(({ place }) => centred(place))}
            contentContainerStyle={styles.cards}
            scrollEventThrottle={50}
            onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / STEP))}
          >
            {cards.map(({ place, category, desc, date }) => (
              <View key={place} style={styles.card}>
                <Text style={styles.category}>{category}</Text>
                <Text numberOfLines={4} style={styles.text}>
                  {desc}
                </Text>
                <Text style={styles.date}>{date}</Text>
              </View>
            ))}
          </ScrollView>
          <View style={styles.dots}>
            {cards.map(({ place }) => (
              <View key={place} style={[styles.dot, place === index && styles.filled]} />
            ))}
          </View>
        </>
      )}
    </Section>
  );
}

const sheet = themedStyles((c) => ({
  cards: { gap: GAP, paddingHorizontal: widthPer(5) },
  card: {
    width: CARD_WIDTH,
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.SEPERATOR_LINE,
  },
  category: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
  text: { flexGrow: 1, ...TYPE.small, color: c.HEADER_TEXT },
  date: { ...TYPE.caption, color: c.SUB_TEXT },
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, paddingTop: 14 },
  dot: { width: 7, height: 7, borderRadius: 4, borderWidth: 1, borderColor: c.INDICATOR },
  filled: { backgroundColor: c.INDICATOR },
}));
