import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { ChoicePill, Pill } from '../ChoicePill';
import { KeyIndicesPopup } from './KeyIndicesPopup';
import { MoverList } from './MoverList';
import type { SegmentMover } from './moverCalls';
import { BY_INDEX, byContract, type ContractSegment, withInstrument } from './moverChoices';
import { useMoverList } from './useMoverList';

const PILL_LENGTH = 9;

const shortened = (name: string) => (name.length > PILL_LENGTH ? `${name.slice(0, PILL_LENGTH)}...` : name);

/** Shares, narrowed by exchange and index. */
export function EquityMovers({ mover }: { mover: SegmentMover }) {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const { list, choice, choose } = useMoverList(mover, BY_INDEX);
  const header = choice?.optedfilter ? (
    <View style={[styles.header, styles.line]}>
      <Text style={styles.date}>{list.reply?.date}</Text>
      <Pill
        title="Index"
        chosen={choice.optedfilter}
        shownAs={shortened(choice.optedfilter)}
        onPress={() =>
          openPopUp(
            KeyIndicesPopup,
            { choice, onConfirm: choose },
            { label: 'Index', list: true, maxHeight: '70%' },
          )
        }
      />
    </View>
  ) : undefined;
  return <MoverList list={list} header={header} detail="compName" />;
}

/** Futures and options, narrowed by instrument and expiry. */
export function ContractMovers({ mover, segment }: { mover: SegmentMover; segment: ContractSegment }) {
  const styles = useStyles(sheet);
  const { list, choice, choose } = useMoverList(mover, byContract(segment));
  const header = choice && (
    <View style={styles.header}>
      <View style={styles.line}>
        {choice.optedExpiry !== '' && (
          <ChoicePill
            title="Expiry"
            chosen={choice.optedExpiry}
            options={choice.expiryList}
            onPick={(optedExpiry) => choose({ ...choice, optedExpiry })}
          />
        )}
        {/* Also without an expiry: else an instrument that has none could never be left. */}
        <ChoicePill
          title="Instrument"
          chosen={choice.optedFilter}
          options={choice.filterList}
          onPick={(instrument) => choose(withInstrument(choice, instrument))}
        />
      </View>
      <Text style={styles.date}>{list.reply?.date}</Text>
    </View>
  );
  return <MoverList list={list} header={header} detail="symDetails1" rewinds />;
}

const sheet = themedStyles((c) => ({
  header: { gap: 12, paddingTop: 12, paddingBottom: 4 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  date: { ...TYPE.caption, color: c.DATE_TXT },
}));
