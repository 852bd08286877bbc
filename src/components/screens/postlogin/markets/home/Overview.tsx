import { memo, useRef } from 'react';
import { View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import type { SegmentType } from '@/utils/marketFilters';
import { widthPer } from '@/utils/sizes';
import { MOVERS, type MoverName } from '../movers/moverCalls';
import type { MoverRow } from '../movers/moverRecords';
import { PricedRow } from '../PricedRow';
import { Rows } from './Rows';
import { Section } from './Section';

interface MoverSlot {
  name: MoverName;
  data: readonly MoverRow[];
}

interface OverviewProps {
  segment: SegmentType;
  slots: readonly MoverSlot[];
}

/** The carousel of market movers, with a card for each list. */
export function Overview({ segment, slots }: OverviewProps) {
  const styles = useStyles(sheet);
  const carousel = useRef<FlatListRef<MoverSlot>>(null);
  useScrollToStartOnFocus(carousel);

  return (
    <Section title="Market Movers" onSeeAll={() => goTo(SCREEN_ID.MARKET_MOVERS, { segment })}>
      <FlatList
        ref={carousel}
        horizontal
        data={slots}
        keyExtractor={({ name }) => name}
        initialNumToRender={2}
        renderItem={({ item }) => (
          <MoverCard {...item} detail={segment === 'Equity' ? 'exch' : 'symDetails1'} />
        )}
        contentContainerStyle={styles.cards}
      />
    </Section>
  );
}

const MoverCard = memo(function MoverCard({
  name,
  data,
  detail,
}: MoverSlot & { detail: 'exch' | 'symDetails1' }) {
  const styles = useStyles(sheet);
  const { title } = MOVERS[name];
  return (
    <View role="group" accessibilityLabel={title} style={styles.card}>
      <Text style={styles.title}>{title.toUpperCase()}</Text>
      <Rows
        rows={data}
        draw={(row) => (
          <PricedRow row={row} detail={row.symObj[detail]} onPress={() => openQuote(row.symObj)} />
        )}
      />
    </View>
  );
});

const sheet = themedStyles((c) => ({
  cards: { paddingTop: 4, paddingRight: widthPer(5) },
  card: {
    flexGrow: 1,
    width: widthPer(80),
    marginLeft: widthPer(5),
    borderWidth: 1,
    borderRadius: 10,
    borderColor: c.SEPERATOR_LINE,
    overflow: 'hidden',
  },
  title: {
    paddingVertical: 10,
    paddingHorizontal: '5%',
    ...TYPE.captionStrong,
    color: c.HEADER_TEXT,
    backgroundColor: c.MINE_SHAFT,
  },
}));
