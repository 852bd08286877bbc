import type { ClosableRow, OrderDraft, PlacedOrder } from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';
import { mayChange, type OrderField, type OrderForm, withValues } from './orderForm';
import { closingQty, modifiableQty, startForm } from './startForm';

/** The draft of a form that acts on a row: on an order, or on a position or holding. */
export type RowDraft = Extract<OrderDraft, { on: SeenRow }>;

/** The draft for the row's newest copy. Undefined if what it was for isn't possible any more. */
export function renewedDraft(draft: RowDraft, row: unknown, on: SeenRow): RowDraft | undefined {
  if (draft.mode === 'modify') {
    const order = row as PlacedOrder;
    return order.isModifiable === 'true' && modifiableQty(order) ? { ...draft, order, on } : undefined;
  }
  const position = row as ClosableRow;
  const pendingQty = closingQty(position, draft.closes);
  const isOpen = Number(pendingQty) > 0 && position.toConvertAction === draft.orderAction;
  return isOpen ? { ...draft, pendingQty, on } : undefined;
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

/**
 * The quantity that there is now, if the client has typed theirs for another one. Nobody but them can tell what they
 * want.
 */
export function overtakenBy(form: OrderForm, before: RowDraft, after: RowDraft): string | undefined {
  const [typed, old, now] = [form, startForm(before), startForm(after)].map(({ values }) => values.quantity);
  return typed !== old && old !== now ? now : undefined;
}
