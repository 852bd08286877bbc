import { useRef } from 'react';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { isFresh } from '@/services/api/freshness';
import { rowsOf } from '@/services/api/KnownRows';
import { NotSent } from '@/services/api/serverWrite';
import { followRow, overtakenBy, type RowDraft, renewedDraft, whyEnded } from '@/services/orders/followRow';
import type { OrderForm } from '@/services/orders/orderForm';
import type { OrderDraft } from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';
import { within } from '@/utils/within';

/** Milliseconds that a client who closes a position waits for its newest state at a press. */
const PATIENCE = 3000;

/** The order or position that a form acts on, which may change on the exchange or elsewhere while the form is open. */
export interface Subject {
  /** As the form shows it. */
  seen(): SeenRow | undefined;
  /**
   * Before the confirmation: reads it, and the form follows it. Throws `NotSent` if the client has to look at the form
   * first. Nobody may be locked into a position, so closing one goes on unread.
   */
  renew(): Promise<void>;
  /**
   * For the write: the confirmed form as the newest state has it. Throws `NotSent` if that can't be read or isn't what
   * was confirmed. `toldAt`: when the client was told that it can't be read. They go by what they know, but if that was
   * long ago, it is tried again.
   */
  confirmed(form: OrderForm, toldAt?: number): Promise<OrderForm>;
}

export function useSubject(draft: OrderDraft, entry: OrderEntry): Subject {
  const latest = useRef<RowDraft>('on' in draft ? draft : undefined);
  const closes = draft.mode === 'squareOff';
  /** When a press began to wait for an answer that still hasn't come. */
  const waitingSince = useRef(Number.NEGATIVE_INFINITY);

  /** `anew`: even if the last answer is only seconds old. The exchange may be filling an order at any moment. */
  const isRead = async (anew: boolean): Promise<boolean> => {
    const on = latest.current?.on;
    const rows = on && rowsOf(on);
    if (!rows) return true;
    // What one press has waited for in vain, the next one needn't wait for.
    if (isFresh(waitingSince.current)) return false;
    if (anew) rows.readAgain(on);
    const reading = rows.catchUp(on);
    if (!closes) return reading;
    waitingSince.current = performance.now();
    void reading.finally(() => {
      waitingSince.current = Number.NEGATIVE_INFINITY;
    });
    return within(PATIENCE, reading);
  };

  /** Lets the form show the newest state that the app knows. Returns what the client has to look at first. */
  const follow = (): NotSent | undefined => {
    const before = latest.current;
    const rows = before && rowsOf(before.on);
    if (!before || !rows) return undefined;
    const copy = rows.copyOf(before.on);
    const after = copy && renewedDraft(before, copy.row, copy.on);
    if (!after)
      return rows.stands(before.on) ? undefined : new NotSent('changed', whyEnded(before, copy?.row));
    const reason = overtakenBy(entry.current(), before, after);
    latest.current = after;
    entry.take((form) => followRow(form, before, after));
    return reason === undefined ? undefined : new NotSent('changed', reason);
  };

  return {
    seen: () => latest.current?.on,
    renew: async () => {
      // A position is read anew for the write.
      if (!(await isRead(!closes)) && !closes) throw new NotSent('notRead');
      const reason = follow();
      if (reason) throw reason;
    },
    confirmed: async (form, toldAt) => {
      const before = latest.current;
      const goesOn = (toldAt !== undefined && isFresh(toldAt)) || (await isRead(true));
      // Also after a failure: an earlier answer may have come late.
      const reason = follow();
      if (reason) throw reason;
      const after = latest.current;
      if (before?.on.terms !== after?.on.terms) throw new NotSent('changed');
      if (!goesOn && toldAt === undefined) throw new NotSent('notRead');
      return before && after ? followRow(form, before, after) : form;
    },
  };
}
