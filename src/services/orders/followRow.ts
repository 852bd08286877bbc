import { ALERT_MESSAGES } from '@/constants/messages';
import { isSet } from '@/utils/flags';
import {
  type ClosableRow,
  isTrailing,
  type OrderDraft,
  type PlacedOrder,
  productTypeText,
} from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';
import { mayChange, type OrderField, type OrderForm, orderTypeOf, withValues } from './orderForm';
import { closingQty, modifiableQty, startForm } from './startForm';

/** The draft of a form that acts on a row: on an order, or on a position or holding. */
export type RowDraft = Extract<OrderDraft, { on: SeenRow }>;

/** The draft for the row's newest copy. Undefined if what it was for isn't possible any more. */
export function renewedDraft(draft: RowDraft, row: unknown, on: SeenRow): RowDraft | undefined {
  if (draft.mode === 'modify') {
    const order = row as PlacedOrder;
    return isSet(order.isModifiable) && modifiableQty(order) ? { ...draft, order, on } : undefined;
  }
  const position = row as ClosableRow;
  const pendingQty = closingQty(position, draft.closes);
  // The server may leave it out.
  const isOpen = Number(pendingQty || 1) > 0 && position.toConvertAction === draft.orderAction;
  return isOpen ? { ...draft, pendingQty, on } : undefined;
}

const ENDS: Partial<Record<string, string>> = {
  EXECUTED: 'filled',
  CANCELLED: 'cancelled',
  REJECTED: 'rejected',
};

/** Why an order can't be changed or cancelled any more. */
export function whyFixed({ dispStatus = '' }: Pick<PlacedOrder, 'dispStatus'>): string {
  const end = ENDS[dispStatus];
  return end ? `This order has already been ${end}, so nothing was sent.` : ALERT_MESSAGES.ROW_CHANGED;
}

/** Why there is no `renewedDraft`. */
export function whyEnded(draft: RowDraft, row: unknown): string {
  if (draft.mode === 'modify') return row ? whyFixed(row as PlacedOrder) : ALERT_MESSAGES.ORDER_ENDED;
  // One that is still open has turned round.
  const isGone = !row || Number(closingQty(row as ClosableRow, draft.closes)) === 0;
  return isGone ? ALERT_MESSAGES.POSITION_ENDED : ALERT_MESSAGES.ROW_CHANGED;
}

/** The form after its row has changed: what the client hasn't touched, or can't change any more, follows the row. */
export function followRow(form: OrderForm, before: RowDraft, after: RowDraft): OrderForm {
  const [old, now] = [startForm(before), startForm(after)];
  const newer = <Key extends 'market' | 'stopLoss' | 'ioc'>(key: Key) =>
    form[key] === old[key] ? now[key] : form[key];
  const fields = Object.keys(form.values) as OrderField[];
  const followed = fields.filter(
    (field) => form.values[field] === old.values[field] || !mayChange(now, field),
  );
  return withValues(
    {
      ...form,
      placed: now.placed,
      placedLegs: now.placedLegs,
      market: newer('market'),
      stopLoss: newer('stopLoss'),
      ioc: newer('ioc'),
    },
    Object.fromEntries(followed.map((field) => [field, now.values[field]])),
  );
}

/** The fields that a client types into, as a message names them. */
const TYPED: Partial<Record<OrderField, string>> = {
  quantity: 'quantity',
  price: 'price',
  trigger: 'trigger price',
  discQty: 'disclosed quantity',
  target: 'target price',
  bracketTrigger: 'stop-loss trigger price',
  coverTrigger: 'stop-loss trigger price',
  trailing: 'trailing stop-loss',
  gtcTarget: 'target price',
};

/**
 * What the client has to look at before the form goes on: it is another kind of order now, or has another value where
 * they have typed theirs. Nobody but them can tell what they want.
 */
export function overtakenBy(form: OrderForm, before: RowDraft, after: RowDraft): string | undefined {
  const [old, now] = [startForm(before), startForm(after)];
  const kindOfForm = (one: OrderForm) => [orderTypeOf(one), productTypeText(one.productType)].join();
  if (kindOfForm(old) !== kindOfForm(now)) return ALERT_MESSAGES.ROW_CHANGED;
  const fields = Object.keys(TYPED) as OrderField[];
  const changed = fields.find(
    (field) =>
      form.values[field] !== old.values[field] &&
      old.values[field] !== now.values[field] &&
      !(field === 'bracketTrigger' && isTrailing(old.placedLegs)),
  );
  if (!changed) return undefined;
  return `The ${TYPED[changed]} has changed to ${now.values[changed]}, so nothing was sent. Please check yours.`;
}
