/*
 * Serves the order pad for SIPs: says whether a share can have one, what the pad may offer, and
 * places or changes a SIP. Input that can't be read is refused, which ends the call, while a SIP
 * that breaks a rule comes back as a normal result marked REJECTED. Placing and changing share
 * termsOf and the check of holdings, so they keep the same limits. Changing finds its SIP through
 * sipBook.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { sellable } from '@sandbox/books/holdings';
import { addSip, FREQUENCIES, isRunning, type SipTerms, sipsOf } from '@sandbox/clients/sips';
import { instrumentOf } from '@sandbox/handlers/orders/orderTerms';
import { INDIA_AHEAD } from '@sandbox/market/calendar';
import type { Instrument } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { EsipOrderData, ModifyOrder, SipOrderpadDetails } from '@/components/screens/postlogin/esip/sipCalls';
import type { EsipOrderRequest } from '@/components/screens/postlogin/esip/sipRecords';
import { ERROR_INFOID, SIP_FREQUNCIES } from '@/constants/codes';
import type { OrderResult } from '@/services/orders/orderRecords';
import { validateSymbols } from '@/services/watchlists/watchlistCalls';
import { refuseInStatus, sipWithID } from './sipBook';

/**
 * Gives a reason, or undefined if a SIP is possible. The check of a symbol and the placing both
 * ask here, so they can't disagree.
 */
function whyNoSip({ kind, underlying }: Instrument): string | undefined {
  if (kind !== 'equity') return 'A SIP can be started on shares only.';
  return underlying.symbol === 'OMKESHA' ? 'No SIP can be started on a share under surveillance.' : undefined;
}

/**
 * Counts what can be sold of delivery holdings.
 */
const heldBy = ({ client, broker }: ClientContext, instrument: Instrument) =>
  sellable(broker.booksOf(client), { instrument, product: 'DELIVERY' });

function termsOf({
  quantityOrValue,
  frequency,
  prefDay,
  specificDate,
  installments,
}: EsipOrderRequest): SipTerms {
  // Number turns a blank into 0 and other text into NaN, so both fail the check below, as does
  // '1.5'.
  const quantity = Number(quantityOrValue);
  if (!Number.isInteger(quantity) || quantity < 1)
    refuse(ERROR_INFOID.ERROR_MSG, 'The quantity is not valid.');
  const offered = FREQUENCIES.find(({ name }) => name === frequency);
  // The day is in a different field for weekly SIPs. The days on offer are turned into text before
  // the comparison, because the request has text: 5 would not match '5'.
  const every = frequency === SIP_FREQUNCIES.WEEKLY ? prefDay : specificDate;
  if (!offered || !(offered.allowedOn?.map(String) ?? ['']).includes(every))
    refuse(ERROR_INFOID.ERROR_MSG, 'This schedule is not offered.');
  return { quantity, frequency, every, installments: Number(installments) };
}

function startOf({ startDate }: EsipOrderRequest): number {
  // '01-01-2027' is turned round to '2027-01-01', which Date.parse reads as midnight in UTC.
  // Taking off India's lead gives midnight in India, 18:30 UTC on 31 December, so that it can be
  // compared with the market's present day.
  const day = Date.parse(startDate.split('-').reverse().join('-'));
  return Number.isNaN(day)
    ? refuse(ERROR_INFOID.ERROR_MSG, 'The start date is not valid.')
    : day - INDIA_AHEAD;
}

const rejected = (orderDetails: string): OrderResult => ({
  action: 'REJECTED',
  status: 'SIP Rejected',
  orderDetails,
});
const TOO_FEW_SHARES = rejected('You hold fewer shares than one instalment would sell.');

export const sipPadAnswers = [
  answer(validateSymbols).by(({ symObj }, { broker }) => {
    const reason = whyNoSip(instrumentOf(broker.market, symObj));
    return { status: !reason, symbolDetails: reason ?? '' };
  }),

  answer(SipOrderpadDetails).by(({ symObj }, context) => {
    const availableQty = heldBy(context, instrumentOf(context.broker.market, symObj));
    // Selling is offered only to a client who holds some of the share.
    const orderAction = (availableQty > 0 ? ['BUY', 'SELL'] : ['BUY']).map((side) => ({ orderAction: side }));
    return { eSipDetails: { frequencies: FREQUENCIES, orderAction, availableQty, lotSize: 1 } };
  }),

  answer(EsipOrderData).by((data, context) => {
    const { client, broker } = context;
    const instrument = instrumentOf(broker.market, data.symObj);
    // Terms and date are read before the share is judged, so a faulty form is refused even for a
    // share that can't have a SIP.
    const terms = termsOf(data);
    const startsOn = startOf(data);
    const side = data.transactionType === 'sell' ? 'SELL' : 'BUY';
    const reason = whyNoSip(instrument);
    if (reason) return rejected(reason);
    // Compares one instalment with the holdings, not the sum of them.
    if (side === 'SELL' && terms.quantity > heldBy(context, instrument)) return TOO_FEW_SHARES;
    // A start today counts as active; only a later day is pending.
    const status = startsOn > broker.market.presentDay ? 'Pending' : 'Active';
    const { id } = addSip(sipsOf(client, broker), { ...terms, instrument, side, startsOn, status });
    return {
      action: 'OK',
      status: 'SIP Started',
      orderDetails: `Your SIP ${id} in ${instrument.underlying.symbol} has been set up.`,
    };
  }),

  answer(ModifyOrder).by((data, context) => {
    const sip = sipWithID(data.sipId, context);
    if (!isRunning(sip)) refuseInStatus(sip);
    const terms = termsOf(data);
    if (sip.side === 'SELL' && terms.quantity > heldBy(context, sip.instrument)) return TOO_FEW_SHARES;
    // Comes after the checks, so a failed change leaves the SIP as it was. It overwrites quantity,
    // schedule and 'installments', the number asked for; the similarly spelled 'instalments',
    // those already executed, stay, as do side, start and status.
    Object.assign(sip, terms);
    return { action: 'OK', status: 'SIP Modified', orderDetails: `Your SIP ${sip.id} has been changed.` };
  }),
];
