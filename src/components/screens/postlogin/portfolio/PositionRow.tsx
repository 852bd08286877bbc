import { memo } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { sameValue } from '@/components/common/live/sameValue';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { positionId } from './knownPositions';
import { PositionCard, type PositionCardProps } from './PositionCard';
import type { PositionRecord } from './portfolioRecords';

/** List props for these rows. A poll may change every mounted row, so few are mounted outside the screen. */
export const ROW_LIST = {
  keyExtractor: positionId,
  windowSize: 3,
  maxToRenderPerBatch: 6,
  contentContainerStyle: { paddingBottom: 24 },
};

interface PositionRowProps extends PositionCardProps {
  onOpen: (row: PositionRecord) => void;
}

/** Each reply has new objects, so they are compared by content. */
export const PositionRow = memo(function PositionRow({ onOpen, ...card }: PositionRowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.row} onPress={() => onOpen(card.row)}>
      <PositionCard {...card} />
    </Touchable>
  );
}, sameValue);

const sheet = themedStyles((c) => ({
  row: { paddingHorizontal: 20, paddingVertical: 12, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
}));
