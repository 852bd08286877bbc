import { ORDER_PAD_MODE, SIP_FREQUNCIES } from '@/constants/codes';
import { DateList } from '@/constants/dateList';
import { removeComma } from '@/utils/numbers';
import type { EsipOrderpadParams, Figure } from '@/utils/sips';
import { rmvStreamingFields } from '@/utils/symbols';
import { sipDate } from '../sipDates';
import type { EsipFrequency, EsipOrderpadDetails, EsipOrderRequest } from '../sipRecords';

const { DAILY, WEEKLY, MONTHLY, FORTHNIGHTLY } = SIP_FREQUNCIES;

export interface SipForm {
  side: 'BUY' | 'SELL';
  /** The server's value, until the client types. */
  quantity: Figure;
  frequency: EsipFrequency | undefined;
  /** The day of the instalments. Empty if none is chosen. */
  every: string;
}

export const withFrequency = (frequency: EsipFrequency | undefined) => ({
  frequency,
  every: String(frequency?.allowedOn?.[0] ?? ''),
});

/** The initial form. */
export function startForm(
  { orderMode, orderData }: EsipOrderpadParams,
  details?: EsipOrderpadDetails,
): SipForm {
  if (orderMode === ORDER_PAD_MODE.NEW)
    return { side: 'BUY', quantity: details?.lotSize ?? '', ...withFrequency(details?.frequencies[0]) };

  const frequency = details?.frequencies.find(({ name }) => name === orderData.frequencyName);
  return {
    side: orderMode === ORDER_PAD_MODE.MODIFY && orderData.orderAction !== 'BUY' ? 'SELL' : 'BUY',
    quantity: orderData.investedValue ?? '',
    frequency,
    every: frequency ? dayNamedIn(orderData.frequencyDetais ?? '', frequency) : '',
  };
}

/** Empty if the schedule names no day or several: a guess could change the SIP's day. */
function dayNamedIn(schedule: string, { name, allowedOn }: EsipFrequency): string {
  if (!allowedOn) return '';
  if (name === WEEKLY) return schedule.split(' ')[1] ?? '';
  if (name === MONTHLY) return String(Number.parseInt(schedule, 10) || '');
  const isIn = (text: string, day: string) => words(text).includes(words(day));
  const named = allowedOn.map(String).filter((day) => isIn(schedule, day));
  // "1 & 16" is meant, although "1" is found there too.
  return named.find((day) => named.every((other) => isIn(day, other))) ?? '';
}

/** "05th & 20th" as " 5 20 ", so that only whole words and numbers are found in one another. */
function words(text: string): string {
  const found = text.toLowerCase().match(/\d+(?:st|nd|rd|th)?|[a-z]+/g) ?? [];
  return ` ${found.flatMap((word) => (word === 'and' ? [] : Number.parseInt(word, 10) || word)).join(' ')} `;
}

export const hasDay = (frequencyName: string | undefined) => frequencyName !== DAILY;

export const isValidQuantity = ({ quantity }: SipForm) => removeComma(String(quantity)) > 0;

/** What the client must still choose before the SIP can be confirmed. */
export function missingChoice({ frequency, every }: SipForm): string | undefined {
  if (!frequency) return 'Select a SIP frequency';
  if (hasDay(frequency.name) && frequency.allowedOn?.length && !every) return 'Select a SIP date';
  return undefined;
}

/** The day as shown in the confirmation. */
export function everyText({ frequency, prefDay, specificDate }: EsipOrderRequest): string {
  if (frequency === WEEKLY) return `Every ${prefDay}`;
  const day = frequency === MONTHLY && DateList[Number(specificDate) - 1];
  return day ? `${day.number}${day.suffix} of every Month` : specificDate;
}

export function sipRequest(
  { symObj, orderMode, orderData }: EsipOrderpadParams,
  { side, quantity, frequency, every }: SipForm & { frequency: EsipFrequency },
  today: Date,
): EsipOrderRequest {
  const modified = orderMode === ORDER_PAD_MODE.MODIFY ? orderData : undefined;
  const { name, maxInstallment } = frequency;
  return {
    symObj: rmvStreamingFields(symObj),
    transactionType: side === 'BUY' ? 'buy' : 'sell',
    investmentType: 'quantity',
    quantityOrValue: quantity,
    capPrice: '0',
    frequency: name,
    prefWeek: '',
    prefDay: name === WEEKLY ? every : '',
    startDate: modified?.startDate || sipDate(today),
    installments: maxInstallment,
    specificDate: name === MONTHLY || name === FORTHNIGHTLY ? every : '',
    ...(modified && { sipId: modified.sipID }),
  };
}
