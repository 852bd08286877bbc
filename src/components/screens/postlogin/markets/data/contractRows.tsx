import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { fitting } from '@/components/common/values/fitting';
import { SignedText } from '@/components/common/values/SignedText';
import { CONSTANT_VALUES } from '@/constants/values';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import { figure } from '../figure';
import type { OIAnalysisRecord, RolloverRecord } from './dataRecords';

const { LONG_BUILD_CAP, SHORT_BUILD_CAP, SHORT_UNWIND_CAP } = CONSTANT_VALUES;

/** Explains a category: whether open interest and price have risen or fallen. */
export function OILegend({ category }: { category: string }) {
  const styles = useStyles(sheet);
  const oiRose = category === LONG_BUILD_CAP || category === SHORT_BUILD_CAP;
  const priceRose = category === LONG_BUILD_CAP || category === SHORT_UNWIND_CAP;
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={`OI ${oiRose ? 'up' : 'down'}, price ${priceRose ? 'up' : 'down'}`}
      style={styles.legend}
    >
      <Text style={styles.detail}>OI</Text>
      <Picture name={oiRose ? 'ArrowUp' : 'ArrowDown'} size={16} />
      <Text style={[styles.detail, styles.apart]}>PRICE</Text>
      <Picture name={priceRose ? 'ArrowUp' : 'ArrowDown'} size={16} />
    </View>
  );
}

export const OIHeads = () => <Heads names={['Company', 'Price', 'Open Interest']} />;

export function OIRow({ record }: { record: OIAnalysisRecord }) {
  const styles = useStyles(sheet);
  const { symObj, ltp, change, changePercent, dispOI, oiPer } = record;
  return (
    <Touchable style={styles.row} onPress={() => openQuote(symObj)}>
      <View style={styles.first}>
        <FittedText style={styles.name}>{symObj.symbol}</FittedText>
        <Text style={styles.detail}>{symObj.symDetails1}</Text>
      </View>
      <View style={styles.second}>
        <Text style={styles.figure}>{figure(ltp)}</Text>
        <SignedText
          value={change}
          text={`${figure(change)} (${figure(changePercent)}%)`}
          style={styles.change}
        />
      </View>
      <View style={styles.third}>
        <Text style={[styles.figure, fitting(dispOI, 12)]}>{figure(dispOI)}</Text>
        <SignedText value={oiPer} text={`${figure(oiPer)}%`} style={styles.detail} />
      </View>
    </Touchable>
  );
}

interface Centring {
  /** The second column. Otherwise it ends at the right. */
  centred?: boolean;
}

export const RolloverHeads = (look: Centring) => (
  <Heads names={['Symbol', 'Roll Cost', 'Percentage']} {...look} />
);

export function RolloverRow({ record, centred }: { record: RolloverRecord } & Centring) {
  const styles = useStyles(sheet);
  const { symObj, rolloverCost, rolloverCostPer, rolloverPer } = record;
  return (
    <Touchable style={styles.row} onPress={() => openQuote(symObj)}>
      <View style={styles.first}>
        <FittedText style={styles.name}>{symObj.symbol}</FittedText>
      </View>
      <Text style={[styles.second, styles.figure, centred && styles.centred]}>
        {`${figure(rolloverCost)} (${figure(rolloverCostPer)})`}
      </Text>
      <View style={styles.third}>
        <Text style={styles.figure}>{`${figure(rolloverPer)}%`}</Text>
      </View>
    </Touchable>
  );
}

function Heads({ names: [first, second, third], centred }: { names: [string, string, string] } & Centring) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, styles.heads]}>
      <Text style={[styles.first, styles.detail]}>{first}</Text>
      <Text style={[styles.second, styles.detail, centred && styles.centred]}>{second}</Text>
      <Text style={[styles.third, styles.detail]}>{third}</Text>
    </View>
  );
}

const AT_RIGHT = { alignItems: 'flex-end', textAlign: 'right', gap: 4 } as const;

const sheet = themedStyles((c) => ({
  legend: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  apart: { marginLeft: 10 },
  row: { flexDirection: 'row', paddingHorizontal: '5%', paddingVertical: 14 },
  heads: { paddingVertical: 8, borderBottomWidth: 1, borderColor: c.HEADER_BORDER },
  first: { flex: 37, gap: 4 },
  second: { flex: 36, ...AT_RIGHT },
  third: { flex: 27, ...AT_RIGHT },
  name: { ...TYPE.item, color: c.HEADER_TEXT },
  // Its lines are as high as the name's, so that those of all columns are aligned even if one wraps.
  figure: { ...TYPE.smallStrong, textAlign: 'right', color: c.LTP },
  change: { ...TYPE.caption, textAlign: 'right' },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  centred: { textAlign: 'center' },
}));
