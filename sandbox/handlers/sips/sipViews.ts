/*
 * Turns a stored SIP into what the app shows: a record for the order book and a list of executed
 * instalments. Both take their totals from traded, so quantity and average price agree between the
 * two views. Nothing here changes a SIP.
 */
import { averagePrice, moneyText, priceText, sum, worth } from '@sandbox/books/money';
import { hasEnded, isRunning, nextDue, type Sip } from '@sandbox/clients/sips';
import { DAY, dayText, inIndia } from '@sandbox/market/calendar';
import { type Market, symbolRecord } from '@sandbox/market/market';
import type { EsipTransactionDetails } from '@/components/screens/postlogin/esip/sipRecords';
import { SIP_FREQUNCIES } from '@/constants/codes';
import { DateList } from '@/constants/dateList';
import type { EsipOrderRecord } from '@/utils/sips';

/** DD-MM-YYYY, in India. */
const numericDay = (moment: number) =>
  inIndia(moment).toISOString().slice(0, 10).split('-').reverse().join('-');

/**
 * Each number in a monthly entry gets the suffix found at its day minus one, so DateList has to
 * run in order from day 1: '5' looks at index 4.
 */
function scheduleText({ frequency, every }: Sip): string {
  if (frequency === SIP_FREQUNCIES.DAILY) return 'Every trading day';
  if (frequency === SIP_FREQUNCIES.WEEKLY) return `Every ${every}`;
  return `${every.replace(/\d+/g, (day) => day + DateList[Number(day) - 1]?.suffix)} of every Month`;
}

/**
 * The average is weighted by quantity: 2 shares at 100 and 1 at 130 are worth 330, which makes 110
 * a share and not 115.
 */
function traded({ instalments, instrument }: Sip) {
  const quantity = sum(instalments, (each) => each.quantity);
  const value = sum(instalments, (each) => worth(each.quantity, each.price));
  const totals = {
    totalTradedQty: String(quantity),
    avgPrice: priceText(averagePrice(value, quantity), instrument),
  };
  return { quantity, value, totals };
}

export function sipRecord(sip: Sip, market: Market): EsipOrderRecord {
  const { quantity, value, totals } = traded(sip);
  // Once there are instalments, the totals are left out of the record and come with transactionsOf
  // instead.
  const viewDetails = sip.instalments.length > 0;
  // 'investedValue' is the quantity of one instalment, while 'investmentValue' is the money spent
  // so far. The next date is sought from tomorrow or from the start, whichever is later, and is
  // left out for a SIP that isn't running.
  return {
    sipID: sip.id,
    symObj: symbolRecord(sip.instrument),
    status: sip.status,
    orderAction: sip.side,
    investedValue: String(sip.quantity),
    frequencyName: sip.frequency,
    frequencyDetais: scheduleText(sip),
    startDate: numericDay(sip.startsOn),
    ...(isRunning(sip) && {
      nextExecutionDate: dayText(nextDue(sip, Math.max(sip.startsOn, market.presentDay + DAY))),
    }),
    currentValue: moneyText(worth(quantity, market.quote(sip.instrument).lastPrice)),
    investmentValue: moneyText(value),
    ...(!viewDetails && totals),
    viewDetails,
    isStoppable: sip.status === 'Active',
    isModifiable: isRunning(sip),
    isResumable: sip.status === 'Paused',
    isCancellable: !hasEnded(sip),
    isRepeatOrder: hasEnded(sip),
  };
}

export function transactionsOf(sip: Sip): EsipTransactionDetails {
  // Numbered before the list is reversed, so the last one executed comes first and keeps the
  // highest number. The reversal works on the mapped copy, not on the SIP's own list.
  const instalments = sip.instalments.map(({ day, quantity, price }, index) => ({
    remarks: `Instalment ${index + 1} executed`,
    amount: moneyText(worth(quantity, price)),
    transactionDate: numericDay(day),
    orderQty: String(quantity),
    orderPrice: priceText(price, sip.instrument),
  }));
  return { orderDetails: [traded(sip).totals], installmentDetails: instalments.reverse() };
}
