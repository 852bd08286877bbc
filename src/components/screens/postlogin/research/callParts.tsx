import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/constants/fonts';
import type { ResearchCall } from './researchRecords';

/** What a call's card and its sheet both show. */

interface CallProps {
  call: ResearchCall;
}

/** `spread` moves date and type from beside the stage to the right edge. */
export function CallHead({ call: { callAction, date, callType }, spread }: CallProps & { spread?: boolean }) {
  const styles = useStyles(sheet);
  const stage = (callAction === 'ENTRY' && styles.entry) || (callAction === 'EXIT' && styles.exit);
  return (
    <View style={styles.head}>
      <Text style={[styles.stage, stage]}>{callAction}</Text>
      <Text style={[styles.detail, styles.date, spread && styles.right]}>{date}</Text>
      <View style={styles.bar} />
      <Text numberOfLines={1} style={[styles.detail, styles.type]}>
        {callType}
      </Text>
    </View>
  );
}

export function RevisedMark({ call }: CallProps) {
  return call.isRevised === 'true' ? <Tag text="REVISED" /> : null;
}

export function CallPrices({ call }: CallProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <View style={styles.dividers} />
      <ValueGrid
        cells={[
          { label: 'Entry Price', value: call.entryPrice },
          { label: 'Stop Loss', value: call.slPrice },
          { label: 'LTP', value: call.ltp },
        ]}
      />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stage: {
    flexShrink: 0,
    ...TYPE.tag,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    color: c.INDICATOR,
    backgroundColor: c.CALL_ACTION_BG3,
  },
  entry: { color: c.GREEN_TXT, backgroundColor: c.CALL_ACTION_BG1 },
  exit: { color: c.TEXT_ERROR, backgroundColor: c.CALL_ACTION_BG2 },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  date: { flexShrink: 0 },
  right: { marginLeft: 'auto' },
  type: { flexShrink: 1 },
  bar: { width: 1, height: 12, backgroundColor: c.KEY_BORDER },
  dividers: {
    position: 'absolute',
    left: '33.3%',
    width: '33.3%',
    height: '100%',
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
}));
