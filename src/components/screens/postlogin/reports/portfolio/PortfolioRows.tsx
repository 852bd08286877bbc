import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { Unfolding } from '@/components/common/motion/Unfolding';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import { byInstrument, rowKeys } from '@/utils/rowKeys';
import { SignedFigure } from '../engine/SignedFigure';
import type { ReportHoldingRow } from '../reportRecords';
import { FIRST_HOLDINGS, type Group } from './allocation';

interface GroupRowProps {
  group: Group;
  expanded: boolean;
  /** Its holdings fade out when it is closed. */
  fadesOut: boolean;
  onPress: () => void;
}

/** With its first holdings below it. */
export function GroupRow({ group, expanded, fadesOut, onPress }: GroupRowProps) {
  const styles = useStyles(sheet);
  const holdings = group.holdings.slice(0, FIRST_HOLDINGS);
  const keyAt = rowKeys(holdings, byInstrument);
  return (
    <>
      <Touchable accessibilityState={{ expanded }} style={styles.group} onPress={onPress}>
        <View style={styles.title}>
          <Text style={styles.name}>{group.type}</Text>
          <Tag text={figures`${group.allocPercent}%`} />
        </View>
        <Icon name={expanded ? 'UpArrow' : 'DownArrow'} size={20} />
      </Touchable>
      <Unfolding open={expanded} fadesOut={fadesOut}>
        {holdings.map((row, place) => (
          <HoldingRow key={keyAt(place)} row={row} />
        ))}
      </Unfolding>
    </>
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
