import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import { DOUBLE_TAP_TIME } from '@/components/common/base/tapGuard';
import { whyNotActOn } from '@/components/common/load/KnownRows';
import { TOAST_MSG_MODES } from '@/constants/codes';
import type { Response } from '@/services/api/placeRequest';
import { type SendOptions, sendWrite, type WriteData } from '@/services/api/sendWrite';
import type { ServerCall } from '@/services/api/serverCall';
import type { ServerWrite, WriteFailure, WriteOutcome } from '@/services/api/serverWrite';
import { isLocked, lockName, onLocksChanged } from '@/services/api/writeLocks';
import { rowLock, type SeenRow } from '@/utils/seenRow';
import { onFrontScreen } from './frontScreen';
import { useInView, useWhenInView } from './useInView';
import { type Screen, useScreen } from './useScreen';

interface WriteOptions extends Pick<SendOptions, 'id'> {
  /** What the write stands on: it isn't sent once the app has learnt that this is gone or has changed. */
  on?: SeenRow;
  /** False for a control that shows `busy` by itself. */
  loader?: boolean;
}

/**
 * `onDone` and `onFailure` run while the client sees the component that sent the write: if something has led away
 * from it, when they come back. So nobody finds a form live again that has been sent.
 */
interface Sending<Data, Reply> extends Omit<SendOptions, 'id' | 'row' | 'whyNot'> {
  /** For a component that writes to many rows: the one that this goes to. */
  on?: SeenRow;
  /** For one write with several paths, such as an order of any kind: goes there, under the same lock. */
  via?: ServerCall<Data, Reply>;
  onDone?(response: Response<Reply> & { text?: string }): void;
  onFailure?(failure: WriteFailure): void;
  /** Runs first, also under another screen: for what the sender must know when the client returns to it. */
  onEnd?(outcome: WriteOutcome<Reply>): void;
  /** The outcomes that these handlers show themselves. Every other is told for them, after they have run. */
  shows?: readonly WriteOutcome<Reply>['kind'][];
}

/**
 * Sends a write from a screen or a sheet. `busy` and the loader follow the write's lock, so they also show what
 * an earlier visit has sent. `send` answers false, and does nothing, while that lock is held.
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
  const shutUntil = useRef(0);
  const send = useCallback(
    (
      data: WriteData<Data>,
      { onDone, onFailure, onEnd, shows, via, on = ownRow, ...options }: Sending<Data, Reply> = {},
    ): boolean => {
      const row = on && rowLock(on);
      const pressed = performance.now();
      if (isTaken(lock, on) || pressed < shutUntil.current) return false;
      const entry = via ? { lock: write.call.path, ...write, call: via } : write;
      const whyNot = on && (() => whyNotActOn(on));
      const isInView = () => inView.current;
      void sendWrite(entry, data, { isInView, ...options, id, row, whyNot }).then((outcome) => {
        if (!outcome) return;
        // A quick server has answered the first tap before the second lands.
        if (write.blocksBack && outcome.kind === 'done') shutUntil.current = pressed + DOUBLE_TAP_TIME;
        let isShown = false;
        try {
          onEnd?.(outcome);
          whenInView(() => (outcome.kind === 'done' ? onDone?.(outcome) : onFailure?.(outcome)));
          isShown = inView.current && (shows?.includes(outcome.kind) ?? false);
        } finally {
          if (!isShown) onFrontScreen((front) => tell(front, outcome));
        }
      });
      return true;
    },
    [write, id, ownRow, lock, inView, whenInView],
  );
  return { send, busy };
}

const isTaken = (lock: string, on: SeenRow | undefined) =>
  isLocked(lock) || (on !== undefined && isLocked(rowLock(on)));

function tell({ showToastMessage, onFailureResp }: Screen, outcome: WriteOutcome<unknown>): void {
  if (outcome.kind === 'done') {
    if (outcome.text) showToastMessage(outcome.text);
  } else if (outcome.kind === 'unknown') onFailureResp(outcome);
  else {
    // Also the refusals that the shared handler passes over: silence would look like success.
    const { ERROR, INFORMATION } = TOAST_MSG_MODES;
    showToastMessage(outcome.infoMsg, outcome.toastMode === 'error' ? ERROR : INFORMATION);
  }
}
