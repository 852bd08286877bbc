import { DAY, inIndia } from './calendar';

/** The terms of a future, or of an option when it has a strike. */
export interface Contract {
  expiry: Date;
  /** 1 for the contract that expires next, 2 for the one after it. */
  month: number;
  strike?: number;
  right?: 'CE' | 'PE';
}

const THURSDAY = 4;

/** Contracts expire on the last Thursday of a month, India's date; it is given as that date in UTC. */
export function expiryDates(now: number, count: number): Date[] {
  const today = inIndia(now);
  const lastThursday = (monthsAhead: number) => {
    const lastDay = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + monthsAhead + 1, 0));
    return new Date(lastDay.getTime() - ((lastDay.getUTCDay() - THURSDAY + 7) % 7) * DAY);
  };
  const skipped = today.getTime() < lastThursday(0).getTime() + DAY ? 0 : 1;
  return Array.from({ length: count }, (_, month) => lastThursday(month + skipped));
}
