/*
 * Lists a client's SIPs and moves them between their states. The list is narrowed by section and
 * frequency, sorted, and turned into records by sipViews. The calls on one SIP look it up with
 * sipWithID, check its status and then change it in place, which relies on sipsOf handing out the
 * stored SIPs and not copies. The order pad uses the same lookup and the same refusal.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { FREQUENCIES, hasEnded, isRunning, type Sip, sipsOf } from '@sandbox/clients/sips';
import { refuse, refuseWith } from '@sandbox/refusal';
import {
  DeleteSipOrder,
  EsipFilterList,
  EsipTransaction,
  PauseSipOrder,
  ResumeSipOrder,
  SipOrderbookList,
} from '@/components/screens/postlogin/esip/sipCalls';
import { ERROR_INFOID } from '@/constants/codes';
import type { Figure, SipSection } from '@/utils/sips';
import { sipRecord, transactionsOf } from './sipViews';

/**
 * The counts and the list both go by this table, so they agree on what belongs to a section.
 */
const SECTIONS: Record<SipSection, (sip: Sip) => boolean> = {
  All: () => true,
  Active: isRunning,
  Cancelled: hasEnded,
  Paused: ({ status }) => status === 'Paused',
};

const SORT_KEYS: { dispName: string; type: string; compare: (a: Sip, b: Sip) => number }[] = [
  {
    dispName: 'Symbol',
    type: 'symbol',
    compare: (a, b) => a.instrument.underlying.symbol.localeCompare(b.instrument.underlying.symbol),
  },
  { dispName: 'Start Date', type: 'date', compare: (a, b) => a.startsOn - b.startsOn },
];

/**
 * Looks among this client's SIPs alone. The comparison is strict, so a missing ID, or one of
 * another type, is refused as unknown.
 */
export function sipWithID(sipId: Figure | undefined, { client, broker }: ClientContext): Sip {
  const sip = sipsOf(client, broker).find(({ id }) => id === sipId);
  return sip ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such SIP.');
}

export function refuseInStatus({ status }: Sip): never {
  refuse(ERROR_INFOID.ERROR_MSG, `This SIP is ${status.toLowerCase()}.`);
}

export const sipBookAnswers = [
  answer(EsipFilterList).by(() => {
    const filterBy = FREQUENCIES.map(({ name }) => name);
    const sortBy = SORT_KEYS.map(({ dispName, type }) => ({ dispName, type }));
    return { esipFilterList: [{ advancedFilter: { filterBy, sortBy } }] };
  }),

  answer(SipOrderbookList).by(
    ({ status, filterObj: { filterBy, sortBy, sortOrder } }, { client, broker }) => {
      const all = sipsOf(client, broker);
      // Counts are taken from the full list, so choosing a section or a frequency doesn't change
      // them.
      const count = (section: SipSection) => String(all.filter(SECTIONS[section]).length);
      const orderCount = {
        activeCount: count('Active'),
        cancelledCount: count('Cancelled'),
        pausedCount: count('Paused'),
      };

      // Filtering makes a new array, so the sorting and reversing below leave the client's own
      // order as it was.
      const sips = all
        .filter(SECTIONS[status])
        .filter(({ frequency }) => filterBy.length === 0 || filterBy.includes(frequency));
      // The counts travel with the refusal, since an empty section says nothing about the others.
      if (sips.length === 0) refuseWith({ orderCount }, ERROR_INFOID.NO_DATA, 'There are no SIPs.');
      const key = SORT_KEYS.find(({ type }) => type === sortBy);
      if (key) sips.sort(key.compare);
      // Without a known sort key the stored order is what gets reversed: SIPs stored as 1, 2, 3
      // are listed as 3, 2, 1 unless 'Ascending' is asked for.
      if (sortOrder !== 'Ascending') sips.reverse();
      return { orders: sips.map((sip) => sipRecord(sip, broker.market)), orderCount };
    },
  ),

  answer(EsipTransaction).by(({ sipId }, context) => ({
    eSipDetails: transactionsOf(sipWithID(sipId, context)),
  })),

  answer(PauseSipOrder).by(({ sipId }, context) => {
    const sip = sipWithID(sipId, context);
    if (sip.status !== 'Active') refuseInStatus(sip);
    sip.status = 'Paused';
    return { msg: 'Your SIP has been paused.' };
  }),

  answer(ResumeSipOrder).by(({ sipId, transactionType }, context) => {
    const sip = sipWithID(sipId, context);
    if (sip.status !== 'Paused') refuseInStatus(sip);
    // Must be the stored 'BUY' or 'SELL' to the letter.
    if (transactionType !== sip.side) refuse(ERROR_INFOID.ERROR_MSG, 'A SIP cannot change its side.');
    sip.status = 'Active';
    return { msg: 'Your SIP has been resumed.' };
  }),

  answer(DeleteSipOrder).by(({ sipId }, context) => {
    const sip = sipWithID(sipId, context);
    // A deleted SIP stays in the list with a new status, so its instalments can still be looked
    // up; deleting it twice is refused.
    if (hasEnded(sip)) refuseInStatus(sip);
    sip.status = 'Cancelled';
    return { msg: 'Your SIP has been deleted.' };
  }),
];
