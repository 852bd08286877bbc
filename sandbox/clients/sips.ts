/*
 * Keeps each client's plans for recurring orders and works out the days on which they fall. A
 * client's list is filled on first use and then handed out by reference, so later callers see
 * added plans and changed statuses. Samples are added like new plans and then given their past
 * instalments, by stepping from one due day to the next.
 */
import type { Side } from '@sandbox/books/records';
import type { Broker } from '@sandbox/broker';
import { DAY, inIndia, isWeekend, weekdayFrom } from '@sandbox/market/calendar';
import type { Instrument, Market } from '@sandbox/market/market';
import { SIP_FREQUNCIES } from '@/constants/codes';
import type { Client } from './accounts';

const { DAILY, WEEKLY, MONTHLY, FORTHNIGHTLY } = SIP_FREQUNCIES;
const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];

/**
 * Monthly days stop at 28, since later ones are missing from some months.
 */
export const FREQUENCIES = [
  { name: MONTHLY, allowedOn: Array.from({ length: 28 }, (_, index) => index + 1), maxInstallment: 120 },
  { name: FORTHNIGHTLY, allowedOn: ['1 & 16', '5 & 20', '10 & 25'], maxInstallment: 240 },
  { name: WEEKLY, allowedOn: WEEKDAYS, maxInstallment: 520 },
  { name: DAILY, maxInstallment: 999 },
];

export interface SipTerms {
  quantity: number;
  frequency: string;
  /** One of the frequency's `allowedOn`; empty for a daily SIP. */
  every: string;
  installments: number;
}

export interface Sip extends SipTerms {
  readonly id: string;
  readonly instrument: Instrument;
  readonly side: Side;
  readonly startsOn: number;
  /** A pending SIP hasn't started yet. */
  status: 'Active' | 'Pending' | 'Paused' | 'Completed' | 'Cancelled';
  /** Oldest first. */
  readonly instalments: { day: number; quantity: number; price: number }[];
}

/**
 * A paused SIP is neither running nor ended.
 */
export const isRunning = ({ status }: Sip) => status === 'Active' || status === 'Pending';
export const hasEnded = ({ status }: Sip) => status === 'Completed' || status === 'Cancelled';

function fallsOn({ frequency, every }: SipTerms, day: number): boolean {
  const date = inIndia(day);
  if (frequency === DAILY) return !isWeekend(day);
  // Sunday gives index -1 and Saturday 5, both undefined, so a weekend day matches no name.
  if (frequency === WEEKLY) return WEEKDAYS[date.getUTCDay() - 1] === every;
  // Serves both monthly and fortnightly terms: '15' splits into itself, while '5 & 20' matches on
  // the 5th and the 20th.
  return every.split(' & ').includes(String(date.getUTCDate()));
}

/** The first trading day from this one on that has an instalment. */
export function nextDue(terms: SipTerms, from: number): number {
  // The search ends only at a match, so `every` has to suit the frequency. A date that falls on a
  // weekend moves on to a weekday.
  return fallsOn(terms, from) ? weekdayFrom(from) : nextDue(terms, from + DAY);
}

/** Oldest first. */
const ownSips = new WeakMap<Client, Sip[]>();

export function sipsOf(client: Client, { market }: Broker): Sip[] {
  let sips = ownSips.get(client);
  if (!sips) {
    sips = client.kind === 'empty' ? [] : sampleSips(market);
    ownSips.set(client, sips);
  }
  return sips;
}

export function addSip(sips: Sip[], sip: Omit<Sip, 'id' | 'instalments'>): Sip {
  // The list's length sets the ID, 70001 for the first, so IDs stay unique within a client only
  // while ended SIPs remain in the list.
  const added = { ...sip, id: String(70_001 + sips.length), instalments: [] };
  sips.push(added);
  return added;
}

/** Stock, side, quantity, frequency, day, status, days since the start, and the most instalments so far. */
const SAMPLES = [
  ['CHITRANK', 'BUY', 1, MONTHLY, '15', 'Completed', 250, 6],
  ['ARUNVI', 'BUY', 5, MONTHLY, '5', 'Active', 200, 7],
  ['RATNAKSHI', 'SELL', 50, WEEKLY, 'Friday', 'Cancelled', 120, 3],
  ['TEJASVAR', 'BUY', 2, FORTHNIGHTLY, '5 & 20', 'Active', 90, 7],
  ['GIRIVANT', 'SELL', 10, WEEKLY, 'Wednesday', 'Paused', 60, 4],
  ['ISHANYOM', 'BUY', 3, DAILY, '', 'Pending', -7, 0],
] as const;

function sampleSips(market: Market): Sip[] {
  const sips: Sip[] = [];
  for (const [symbol, side, quantity, frequency, every, status, age, paid] of SAMPLES) {
    const instrument = market.shares().find((share) => share.underlying.symbol === symbol);
    if (!instrument) continue;
    const startsOn = market.today - age * DAY;
    const installments = status === 'Completed' ? paid : 120;
    const sip = addSip(sips, {
      instrument,
      side,
      quantity,
      frequency,
      every,
      status,
      startsOn,
      installments,
    });
    let day = nextDue(sip, startsOn);
    // Going on from the day after an instalment keeps the same day from being found again. `paid`
    // is a cap: the cancelled weekly plan began 120 days ago but stops at 3 instalments. The
    // pending one starts in 7 days, so it gets none.
    for (; day < market.today && sip.instalments.length < paid; day = nextDue(sip, day + DAY))
      sip.instalments.push({ day, quantity, price: market.closeOn(instrument, day) });
  }
  return sips;
}
