import { VALIDATIONS } from '@/constants/validations';
import { firstMissing } from '@/services/api/replyShape';
import type { DiscrepancyRecord, DiscrepancyTrade, ScripDetails } from '@/services/holdings/discrepancyCalls';
import { priceValidationSize, removeComma } from '@/utils/numbers';

/** The texts of a trade's fields. */
export interface TradeRow {
  qty: string;
  price: string;
  date: string;
  /** The price is off the tick. */
  marked?: boolean;
  stored?: DiscrepancyTrade;
}

/** The trades that the client enters for one holding, and the latest error. */
export interface TradeForm {
  holding: DiscrepancyRecord;
  /** None while the stored trades are awaited. */
  rows: readonly TradeRow[];
  message: string;
}

const INCOMPLETE = 'Fields Cannot be empty!';
const EXCEEDING = 'Exceeding Disclosed Quantity!';

const fieldText = (value: string | number | undefined) => String(value ?? '').replaceAll(',', '');
const rowOf = (stored?: DiscrepancyTrade): TradeRow => ({
  qty: fieldText(stored?.qty),
  price: fieldText(stored?.price),
  date: stored?.transDate ?? '',
  stored,
});
const EMPTY_ROW = rowOf();
const amount = (text: string | number) => removeComma(String(text)) || 0;
const hundredths = (text: string) => Math.round(amount(text) * 100);

/** A missing list is an empty one, but without the holdings' identities the load fails. */
export function discrepanciesOf({ discrepancies }: { discrepancies?: DiscrepancyRecord[] }) {
  const holdings = discrepancies ?? [];
  const lack = firstMissing(holdings, [{ symObj: { symbol: 'text' }, scripDetails: {} }], 'discrepancies');
  if (lack) throw new Error(`The reply lacks ${lack}`);
  return holdings;
}

export const scripOf = ({ scripDetails }: DiscrepancyRecord): ScripDetails => ({
  scripName: scripDetails.scripName,
  scripCode: scripDetails.scripCode,
});

export const isNew = ({ addTrade }: DiscrepancyRecord) => addTrade === 'true';

export const awaitStored = (holding: DiscrepancyRecord): TradeForm => ({ holding, rows: [], message: '' });

/** Without stored trades there is one empty row to begin with. */
export function openForm(holding: DiscrepancyRecord, stored: readonly DiscrepancyTrade[] = []): TradeForm {
  if (stored.length === 0) return { holding, rows: [EMPTY_ROW], message: '' };
  return withTotalChecked({ holding, rows: stored.map(rowOf), message: '' });
}

/** Whether the client has entered anything. */
export const isTyped = ({ rows }: TradeForm): boolean =>
  rows.some((row) => {
    const { qty, price, date } = rowOf(row.stored);
    return row.qty !== qty || row.price !== price || row.date !== date;
  });

export function totalQty(rows: readonly TradeRow[]): number {
  return rows.reduce((total, { qty }) => total + Math.trunc(amount(qty)), 0);
}

/** A row without a price counts as zero. */
export function avgPrice(rows: readonly TradeRow[]): string {
  const total = totalQty(rows);
  const value = rows.reduce((sum, { qty, price }) => sum + amount(qty) * amount(price), 0);
  return total === 0 ? '0' : (value / total).toFixed(2);
}

/** An invalid quantity is ignored. If it emptied the field, "1,234" would be taken as 234. */
export function typeQuantity(form: TradeForm, index: number, text: string): TradeForm {
  if (text !== '' && !VALIDATIONS.INTEGER.test(text)) return form;
  return withTotalChecked(changeRow(form, index, { qty: text === '0' ? '' : text }));
}

/** An invalid price is ignored. */
export function typePrice(form: TradeForm, index: number, price: string): TradeForm {
  if (price === '') return changeRow(form, index, { price, marked: false });
  if (!VALIDATIONS.DECIMAL.test(price) || /^[+-]/.test(price) || !priceValidationSize(price, 2)) return form;
  const marked = isOffTick(price, form);
  return { ...changeRow(form, index, { price, marked }), message: marked ? tickMessage(form) : '' };
}

export function pickDate(form: TradeForm, index: number, date: string): TradeForm {
  return changeRow(form, index, { date });
}

export function addRow(form: TradeForm): TradeForm {
  if (!isComplete(form)) return { ...form, message: INCOMPLETE };
  if (totalQty(form.rows) >= amount(form.holding.discQty)) return { ...form, message: EXCEEDING };
  return { ...form, rows: [...form.rows, EMPTY_ROW], message: '' };
}

/** If this sets no message, the trades can be sent. They may cover less than the discrepant quantity. */
export function checkForm(form: TradeForm): TradeForm {
  const rows = form.rows.map((row) => ({ ...row, marked: isOffTick(row.price, form) }));
  const complaint = () => {
    if (!isComplete(form)) return INCOMPLETE;
    if (totalQty(rows) > amount(form.holding.discQty)) return EXCEEDING;
    return rows.some(({ marked }) => marked) ? tickMessage(form) : '';
  };
  return { ...form, rows, message: complaint() };
}

/** Unchanged trades are sent back as they were received. */
export function tradesOf({ rows }: TradeForm): DiscrepancyTrade[] {
  return rows.map(({ qty, price, date, stored }) => ({
    qty: stored && fieldText(stored.qty) === qty ? stored.qty : qty,
    price: stored && fieldText(stored.price) === price ? stored.price : amount(price).toFixed(2),
    transDate: date,
    referenceNo: stored?.referenceNo ?? '',
  }));
}

function changeRow(form: TradeForm, index: number, change: Partial<TradeRow>): TradeForm {
  return { ...form, rows: form.rows.map((row, place) => (place === index ? { ...row, ...change } : row)) };
}

function withTotalChecked(form: TradeForm): TradeForm {
  const total = totalQty(form.rows);
  if (total === 0) return { ...form, message: 'Invalid Quantity!' };
  const exceeds = total > amount(form.holding.discQty);
  return { ...form, message: exceeds ? "Total qty shouldn't be greater than disc qty" : '' };
}

/** "0" may be the start of a price. "0.00" is a valid one, for bonus shares. */
function isComplete({ rows }: TradeForm): boolean {
  return rows.every(({ qty, price, date }) => qty && price && price !== '0' && date);
}

/** Prices have two decimals, so a finer or unknown tick isn't checked. */
function isOffTick(price: string, { holding }: TradeForm): boolean {
  return hundredths(price) % (hundredths(holding.symObj.priceTick) || 1) !== 0;
}

function tickMessage({ holding }: TradeForm): string {
  return `Price should be multiple of tick size ${amount(holding.symObj.priceTick)}`;
}
