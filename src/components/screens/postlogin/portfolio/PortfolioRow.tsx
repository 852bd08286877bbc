import { memo } from 'react';
import { Touchable } from '@/components/common/base/Touchable';
import { sameValue } from '@/components/common/live/sameValue';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { PortfolioCard, type PortfolioCardProps } from './PortfolioCard';
import type { PortfolioRecord } from './portfolioRecords';
import { rowId } from './rowKinds';

/** List props for these rows. A poll may change every mounted row, so few are mounted outside the screen. */
export const ROW_LIST = {
  keyExtractor: rowId,
  windowSize: 3,
  maxToRenderPerBatch: 6,
  contentContainerStyle: { paddingBottom: 24 },
};

interface PortfolioRowProps<Row> extends PortfolioCardProps<Row> {
  onOpen: (row: Row) => void;
}

function Row<Row extends PortfolioRecord>({ onOpen, ...card }: PortfolioRowProps<Row>) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.row} onPress={() => onOpen(card.row)}>
      <PortfolioCard {...card} />
    </Touchable>
  );
}

/** Each reply has new objects, so they are compared by content. */
export const PortfolioRow = memo(Row, sameValue) as typeof Row;

const sheet = themedStyles((c) => ({
  row: { paddingHorizontal: 20, paddingVertical: 12, borderBottomWidth: 1, borderColor: c.SEPERATOR_LINE },
}));
