import { useRef, useState } from 'react';
import { useInView } from '@/components/common/screen/useInView';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { useScreen } from '@/components/common/screen/useScreen';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { isFresh } from '@/services/api/freshness';
import { rowsOf } from '@/services/api/KnownRows';
import { followRow, overtakenBy, type RowDraft, renewedDraft } from '@/services/orders/followRow';
import type { OrderDraft } from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';

/** Milliseconds that a client who closes a position waits for its newest state. */
const PATIENCE = 3000;

/**
 * `unread`: the client wants to go on without. `changed`: the form shows the newest state now. `stopped`: the client has
 * been told why nothing can be sent.
 */
type Reading = 'current' | 'changed' | 'unread' | 'stopped';

export interface Subject {
  /** As the form shows it. */
  seen(): SeenRow | undefined;
  /** Reads it again unless it is fresh, or also then. */
  read(options?: { always: boolean }): Promise<Reading>;
  /** The form waits for it meanwhile, but not the client, who can leave. */
  reading: boolean;
}

/** The order or position that a form acts on, which may change on the exchange or elsewhere while the form is open. */
export function useSubject(draft: OrderDraft, entry: OrderEntry): Subject {
  const { showAlertBox, showToastMessage } = useScreen();
  const inView = useInView();
  const [reading, setReading] = useState(false);
  const latest = useRef<RowDraft>('on' in draft ? draft : undefined);

  const answer = useRef((_goesOn: boolean) => {});
  useOnBlur(() => answer.current(false));
  const accepted = useRef({ order: '', at: Number.NEGATIVE_INFINITY });
  const shownOrder = () => {
    const { side, symbol, values } = entry.current();
    return `${side} ${values.quantity} ${symbol.symbol}`;
  };
  const hasAccepted = () => accepted.current.order === shownOrder() && isFresh(accepted.current.at);
  const wantsToGoOn = () =>
    new Promise<boolean>((resolve) => {
      const [order, { side }] = [shownOrder(), entry.current()];
      answer.current = resolve;
      showAlertBox({
        text: `Your position could not be checked. It may have changed. ${order} anyway?`,
        button: side,
        dismissable: false,
        onPress: () => {
          accepted.current = { order, at: performance.now() };
          resolve(true);
        },
        onCancel: () => resolve(false),
      });
    });

  const stop = (reason: string): Reading => {
    showToastMessage(reason, TOAST_MSG_MODES.ERROR);
    return 'stopped';
  };

  const read = async ({ always } = { always: false }): Promise<Reading> => {
    const before = latest.current;
    const rows = before && rowsOf(before.on);
    if (!before || !rows) return 'current';
    const closes = before.mode === 'squareOff';
    setReading(true);
    if (always) rows.readAgain(before.on);
    const newest = rows.catchUp(before.on);
    const isRead = await (closes ? within(hasAccepted() ? 0 : PATIENCE, newest) : newest);
    setReading(false);
    if (!inView.current) return 'stopped';
    // Nobody may be locked into a position by a list that doesn't load.
    if (!isRead && closes) return hasAccepted() || (await wantsToGoOn()) ? 'unread' : 'stopped';
    if (!isRead) return stop(ALERT_MESSAGES.ROW_NOT_READ);
    if (rows.stands(before.on)) return 'current';

    const copy = rows.copyOf(before.on);
    const after = copy && renewedDraft(before, copy.row, copy.on);
    if (!after) return stop(ALERT_MESSAGES.ROW_CHANGED);
    const newQuantity = overtakenBy(entry.current(), before, after);
    latest.current = after;
    entry.take((form) => followRow(form, before, after));
    if (newQuantity === undefined) return 'changed';
    return stop(`The quantity has changed to ${newQuantity}, so nothing was sent. Please check yours.`);
  };
  return { seen: () => latest.current?.on, read, reading };
}

const within = (time: number, reading: Promise<boolean>) =>
  Promise.race([reading, new Promise<boolean>((resolve) => setTimeout(resolve, time, false))]);
