import { useSheet } from '@/components/common/sheet/useSheet';
import { ChoicePill, Pill } from '../ChoicePill';
import { Bar, BarText } from '../DataList';
import { KeyIndicesPopup } from './KeyIndicesPopup';
import { MoverList } from './MoverList';
import type { SegmentMover } from './moverCalls';
import { BY_INDEX, byContract, type ContractSegment, withInstrument } from './moverChoices';
import { useMoverList } from './useMoverList';

/** Shares, filtered by exchange and index. */
export function EquityMovers({ mover }: { mover: SegmentMover }) {
  const { openPopUp } = useSheet();
  const { list, date, choice, choose } = useMoverList(mover, BY_INDEX);
  const header = choice?.optedfilter ? (
    <Bar>
      <BarText text={date} />
      <Pill
        title="Index"
        chosen={choice.optedfilter}
        onPress={() =>
          openPopUp(
            KeyIndicesPopup,
            { choice, onConfirm: choose },
            { label: 'Index', list: true, maxHeight: '70%' },
          )
        }
      />
    </Bar>
  ) : undefined;
  return <MoverList list={list} header={header} detail="compName" keepsPlace />;
}

/** Futures and options, filtered by instrument and expiry. */
export function ContractMovers({ mover, segment }: { mover: SegmentMover; segment: ContractSegment }) {
  const { list, date, choice, choose } = useMoverList(mover, byContract(segment));
  const header = choice && (
    <>
      <Bar>
        {choice.optedExpiry !== '' && (
          <ChoicePill
            title="Expiry"
            chosen={choice.optedExpiry}
            options={choice.expiryList}
            onPick={(optedExpiry) => choose({ ...choice, optedExpiry })}
          />
        )}
        {/** Also shown without an expiry, or the client couldn't leave an instrument that has none. */}
        <ChoicePill
          title="Instrument"
          chosen={choice.optedFilter}
          options={choice.filterList}
          onPick={(instrument) => choose(withInstrument(choice, instrument))}
        />
      </Bar>
      <Bar>
        <BarText text={date} />
      </Bar>
    </>
  );
  return <MoverList list={list} header={header} detail="symDetails1" />;
}
