import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import { DOUBLE_TAP_TIME } from '@/components/common/base/tapGuard';
import { confirmRow, rowsOf } from '@/services/api/KnownRows';
import type { Response } from '@/services/api/placeRequest';
import { type SendOptions, sendWrite, type WriteData } from '@/services/api/sendWrite';
import type { ServerCall } from '@/services/api/serverCall';
import type { ServerWrite, UnsentReason, WriteFailure, WriteOutcome } from '@/services/api/serverWrite';
import { isLocked, lockName, onLocksChanged } from '@/services/api/writeLocks';
import { rowLock, type SeenRow } from '@/utils/seenRow';
import { tellOutcome } from './tellOutcome';
import { useInView, useOnLeave, useWhenInView } from './useInView';
import { type Screen, useScreen } from './useScreen';

interface WriteOptions extends Pick<SendOptions<object>, 'id'> {
  /**
   * The row that the client acts on. If it has changed or is gone by now, the write isn't sent. Data that is made by a
   * function is checked there.
   */
  on?: SeenRow;
  /** False for a control that shows `busy` itself. */
  loader?: boolean;
}

/**
 * `onDone` and `onFailure` run only while the client sees the component. If a notification has opened another screen
 * meanwhile, they run when the client comes back, so that a form can't be sent twice.
 */
interface Sending<Data, Reply> extends Pick<SendOptions<Data>, 'name' | 'seen' | 'handlesExpiry'> {
  /** For a component that writes to many rows: the row of this write. */
  on?: SeenRow;
  /** Another call to send, under the same lock: orders have one for each kind. */
  via?: ServerCall<Data, Reply>;
  onDone?(response: Response<Reply> & { text?: string }): void;
  onFailure?(failure: WriteFailure): void;
  /** Runs first and always, also while another screen has focus. */
  onEnd?(outcome: WriteOutcome<Reply>): void;
  /** The outcomes that these handlers show themselves; an unknown one on a `ResultPage`. For others a message is shown. */
  shows?: readonly (WriteOutcome<Reply>['kind'] | UnsentReason)[];
}

/**
 * Sends a write from a screen or a sheet. While its lock is held, `busy` is true, the loader is shown and `send` does
 * nothing but return false: also if the client left and came back meanwhile. Nor does a screen send anything while it
 * slides away.
 */
export function useWrite<Data extends object, Reply>(
  write: ServerWrite<Data, Reply>,
  { id, on: ownRow, loader = true }: WriteOptions = {},
) {
  const screen = useScreen();
  const lock = lockName(write, id);
  const busy = useSyncExternalStore(onLocksChanged, () => isTaken(lock, ownRow));
  useEffect(() => (busy && loader ? screen.holdLoader() : undefined), [busy, loader, screen]);

  const inView = useInView();
  const whenInView = useWhenInView();
  const onLeave = useOnLeave();
  const shutUntil = useRef(0);
  const send = useCallback(
    (
      data: WriteData<Data>,
      { onDone, onFailure, onEnd, shows = [], via, on = ownRow, ...options }: Sending<Data, Reply> = {},
    ): boolean => {
      const row = on && rowLock(on);
      const pressed = performance.now();
      if (!inView.current || isTaken(lock, on) || pressed < shutUntil.current) return false;
      const entry = via ? { lock: write.call.path, ...write, call: via } : write;
      const sent = sendWrite(entry, confirmed(data, write.onlyEnds ? undefined : on), {
        name: on?.name,
        seen: typeof data === 'function' ? undefined : data,
        ...options,
        id,
        row,
        isInView: () => inView.current,
        onLeave,
      });
      void sent.then((outcome) => {
        if (!outcome) return;
        if (on) rowsOf(on)?.written(on, outcome.kind);
        // The server may answer before the second half of a double tap.
        if (write.blocksBack && outcome.kind === 'done') shutUntil.current = pressed + DOUBLE_TAP_TIME;
        let shownBy: Screen | undefined;
        try {
          onEnd?.(outcome);
          whenInView(() => (outcome.kind === 'done' ? onDone?.(outcome) : onFailure?.(outcome)));
          if (inView.current && shows.includes(endOf(outcome))) shownBy = screen;
        } finally {
          tellOutcome(outcome, { write, shownBy, isElsewhere: !inView.current });
        }
      });
      return true;
    },
    [write, id, ownRow, lock, screen, inView, whenInView, onLeave],
  );
  return { send, busy };
}

const isTaken = (lock: string, on: SeenRow | undefined) =>
  isLocked(lock) || (on !== undefined && isLocked(rowLock(on)));

/** Data for which the row is read and compared first. */
const confirmed = <Data extends object>(data: WriteData<Data>, on: SeenRow | undefined): WriteData<Data> =>
  !on || typeof data === 'function'
    ? data
    : async () => {
        await confirmRow(on);
        return data;
      };

const endOf = <Reply>(outcome: WriteOutcome<Reply>) =>
  (outcome.kind === 'notSent' && outcome.reason) || outcome.kind;
