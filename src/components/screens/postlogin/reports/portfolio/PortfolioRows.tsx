import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import { SignedFigure } from '../engine/SignedFigure';
import type { AllocationEntry, ReportHoldingRow } from '../reportRecords';

interface GroupRowProps {
  entry: AllocationEntry;
  expanded: boolean;
  onPress: () => void;
}

export function GroupRow({ entry, expanded, onPress }: GroupRowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable accessibilityState={{ expanded }} style={styles.group} onPress={onPress}>
      <View style={styles.title}>
        <Text style={styles.name}>{entry.type}</Text>
        <Tag text={figures`${entry.allocPercent}%`} />
      </View>
      <Icon name={expanded ? 'UpArrow' : 'DownArrow'} size={20} />
    </Touchable>
  );
}

export const HoldingRow = memo(function HoldingRow({ row }: { row: ReportHoldingRow }) {
  const styles = useStyles(sheet);
  const { dayPnLChPercent, change } = row;
  return (
    <View style={styles.holding}>
      <View style={styles.title}>
        <Text style={styles.name}>{row.symObj.symbol}</Text>
        {!!row.productType && <Tag text={row.productType} />}
      </View>
      <ValueGrid
        cells={[
          { label: 'Market Value', value: row.marketValue },
          {
            label: "Day's P&L",
            lines: 2,
            value: <SignedFigure figure={row.dayPnL} percent={dayPnLChPercent} sign={dayPnLChPercent} />,
          },
          {
            label: 'LTP',
            lines: 2,
            value: (
              <SignedFigure figure={row.ltp} change={change} percent={row.changePercent} sign={change} />
            ),
          },
        ]}
      />
    </View>
  );
});

const sheet = themedStyles((c) => ({
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    gap: 12,
    paddingHorizontal: '5%',
    borderBottomWidth: 1,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
  },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, ...TYPE.item, color: c.FA_HEADTXT },
  holding: {
    gap: 8,
    paddingHorizontal: '5%',
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
    backgroundColor: c.REPORT_PORTFOLIO_MH_LIST_BG,
  },
}));
