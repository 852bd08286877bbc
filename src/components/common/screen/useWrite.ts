import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import { DOUBLE_TAP_TIME } from '@/components/common/base/tapGuard';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { rowsOf, whyNotActOn } from '@/services/api/KnownRows';
import type { Response } from '@/services/api/placeRequest';
import { type SendOptions, sendWrite, type WriteData } from '@/services/api/sendWrite';
import type { ServerCall } from '@/services/api/serverCall';
import { named, type ServerWrite, type WriteFailure, type WriteOutcome } from '@/services/api/serverWrite';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { isLocked, lockName, onLocksChanged } from '@/services/api/writeLocks';
import { rowLock, type SeenRow } from '@/utils/seenRow';
import { onFocusedScreen } from './focusedScreen';
import { notices } from './notices';
import { useInView, useWhenInView } from './useInView';
import { type Screen, useScreen } from './useScreen';
import type { ToastMode } from './useToast';

interface WriteOptions extends Pick<SendOptions, 'id'> {
  /** The row that the client acts on. If it has changed or is gone by now, the write isn't sent. */
  on?: SeenRow;
  /** False for a control that shows `busy` itself. */
  loader?: boolean;
}

/**
 * `onDone` and `onFailure` run only while the client sees the component. If a notification has opened another screen
 * meanwhile, they run when the client comes back, so that a form can't be sent twice.
 */
interface Sending<Data, Reply> extends Omit<SendOptions, 'id' | 'row' | 'whyNot'> {
  /** For a component that writes to many rows: the row of this write. */
  on?: SeenRow;
  /** The client has said to go on, though the row can't be read. */
  unread?: boolean;
  /** Another call to send, under the same lock: orders have one for each kind. */
  via?: ServerCall<Data, Reply>;
  onDone?(response: Response<Reply> & { text?: string }): void;
  onFailure?(failure: WriteFailure): void;
  /** Runs first and always, also while another screen has focus. */
  onEnd?(outcome: WriteOutcome<Reply>): void;
  /** The outcomes that these handlers show themselves; an unknown one on a `ResultPage`. For others a message is shown. */
  shows?: readonly WriteOutcome<Reply>['kind'][];
}

/**
 * Sends a write from a screen or a sheet. While its lock is held, `busy` is true, the loader is shown and `send` does
 * nothing but return false: also if the client left and came back meanwhile.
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
      { onDone, onFailure, onEnd, shows, via, unread, on = ownRow, ...options }: Sending<Data, Reply> = {},
    ): boolean => {
      const row = on && rowLock(on);
      const pressed = performance.now();
      if (isTaken(lock, on) || pressed < shutUntil.current) return false;
      const entry = via ? { lock: write.call.path, ...write, call: via } : write;
      const whyNot = on && !write.onlyEnds ? () => whyNotActOn(on, unread) : undefined;
      const isInView = () => inView.current;
      void sendWrite(entry, data, { isInView, name: on?.name, ...options, id, row, whyNot }).then(
        (outcome) => {
          if (!outcome) return;
          if (on && outcome.kind === 'refused') rowsOf(on)?.readAgain(on);
          // The server may answer before the second half of a double tap.
          if (write.blocksBack && outcome.kind === 'done') shutUntil.current = pressed + DOUBLE_TAP_TIME;
          let isShown = false;
          try {
            onEnd?.(outcome);
            whenInView(() => (outcome.kind === 'done' ? onDone?.(outcome) : onFailure?.(outcome)));
            isShown = inView.current && (shows?.includes(outcome.kind) ?? false);
          } finally {
            if (outcome.kind === 'unknown')
              notices.tell({
                text: outcome.infoMsg,
                shownBy: isShown ? screen : undefined,
                onRead: outcome.isTold,
              });
            else if (isShown) whenRead(outcome.isTold);
            else {
              // Elsewhere, the client doesn't know what it is about.
              const about = inView.current ? '' : outcome.about;
              onFocusedScreen((focused) => {
                showOutcome(focused, outcome, about);
                whenRead(outcome.isTold);
              });
            }
          }
        },
      );
      return true;
    },
    [write, id, ownRow, lock, screen, inView, whenInView],
  );
  return { send, busy };
}

const isTaken = (lock: string, on: SeenRow | undefined) =>
  isLocked(lock) || (on !== undefined && isLocked(rowLock(on)));

function showOutcome({ showToastMessage }: Screen, outcome: WriteOutcome<unknown>, about: string): void {
  const { ERROR, INFORMATION } = TOAST_MSG_MODES;
  const tell = (text: string, mode: ToastMode) => showToastMessage(about ? named(about, text) : text, mode);
  if (outcome.kind !== 'done') tell(outcome.infoMsg, outcome.toastMode === 'error' ? ERROR : INFORMATION);
  else if (outcome.text) tell(outcome.text, INFORMATION);
}

/** Milliseconds in which a client takes in that a message has come. */
const GLANCE = 1000;

/** Runs once the client has had a look at the screen, unless the session ends before. */
function whenRead(onRead: () => void): void {
  const epoch = loginEpoch();
  const stop = onAppStateChange(look);
  let timer: ReturnType<typeof setTimeout> | undefined;
  function look() {
    clearTimeout(timer);
    if (currentAppState() === 'active') timer = setTimeout(end, GLANCE);
  }
  function end() {
    stop();
    if (epoch === loginEpoch()) onRead();
  }
  look();
}
