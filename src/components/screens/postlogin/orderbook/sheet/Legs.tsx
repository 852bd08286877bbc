import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip, StatusChip } from '@/components/common/trading/OrderChips';
import { Track } from '@/components/common/values/Track';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/utils/fonts';
import { shownLegs } from '../legRules';
import type { BracketCoverDetails } from '../orderBookRecords';
import { ViewSwitch } from './ViewSwitch';

/** The active legs of a bracket or cover order as a timeline, or the cancelled ones. */
export function Legs({ details }: { details: BracketCoverDetails }) {
  const styles = useStyles(sheet);
  const [cancelled, setCancelled] = useState(false);
  const legs = shownLegs(details, cancelled);
  return (
    <>
      {cancelled && <Text style={styles.heading}>CANCELLED LEG DETAILS</Text>}
      <View role="list">
        {legs.map(({ leg, name, reached, values }, index) => {
          const isLast = index === legs.length - 1;
          return (
            <View key={leg.legOrderType} role="listitem" style={styles.leg}>
              {!cancelled && <Track filled={reached} line={isLast ? undefined : 'dashed'} />}
              <View style={[styles.body, !isLast && styles.spaced]}>
                <View style={styles.head}>
                  <Text style={styles.name}>{name}</Text>
                  <SideChip side={leg.orderAction} green="ORDERACTIONGREENTXT" />
                  <StatusChip status={leg.dispStatus} />
                </View>
                {values.map((cells) => (
                  <ValueGrid key={cells[0]?.label} cells={cells} spread={false} />
                ))}
              </View>
            </View>
          );
        })}
      </View>
      {details.isLegOrderCancelled === 'true' && (
        <ViewSwitch
          label={`${cancelled ? 'Executed' : 'Other Cancelled'} Leg Details `}
          onPress={() => setCancelled(!cancelled)}
        />
      )}
    </>
  );
}

const sheet = themedStyles((c) => ({
  heading: { ...TYPE.captionStrong, color: c.SUB_TEXT },
  leg: { flexDirection: 'row', gap: 12 },
  body: { flex: 1, gap: 10 },
  spaced: { paddingBottom: 20 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  name: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
