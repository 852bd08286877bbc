/*
 * Keeps price alerts for each client and tests the enabled ones whenever prices change. Adding,
 * changing, removing and triggering an alert all end in one method, which replaces the list and
 * renews the market subscriptions to match it. A met alert changes its state first and is then
 * pushed to the client's desks. A client's book is made when first asked for, with samples unless
 * the client is an empty one.
 */
import { futureOf, shareOf } from '@sandbox/books/sample/listed';
import type { Broker } from '@sandbox/broker';
import { DAY } from '@sandbox/market/calendar';
import type { Instrument, Market } from '@sandbox/market/market';
import { contractText } from '@sandbox/market/symbolRecord';
import {
  type Criterion,
  criterionCode,
  getCriteriaType,
  type Prices,
  readCriterion,
  referenceValue,
} from '@/utils/alertCriteria';
import type { Client } from './accounts';

export interface AlertTerms {
  criterion: Criterion;
  value: number;
  note: string;
}

/**
 * The same object is changed in place and found by identity, so a copy would not be recognised as
 * the alert.
 */
export interface Alert extends AlertTerms {
  readonly id: string;
  readonly instrument: Instrument;
  readonly createdAt: number;
  lastAction: 'created' | 'enable' | 'disable' | 'triggered';
  actedAt: number;
  /**
   * Kept when the alert is enabled again, since act sets it but never clears it.
   */
  triggeredAt?: number;
}

export const isEnabled = ({ lastAction }: Alert) => lastAction === 'created' || lastAction === 'enable';

export const displayName = ({ underlying, contract }: Instrument) =>
  contract ? `${underlying.symbol} ${contractText(contract)}` : underlying.symbol;

/** A client's price alerts. When one is met, it sends a push message and is disabled. */
class AlertBook {
  /** Sorted by their last change, the newest last. */
  alerts: Alert[] = [];
  /**
   * Counts up and never down, so the ID of a removed alert isn't used again.
   */
  private made = 0;
  private stopWatching: (() => void)[] = [];
  /**
   * Set as long as at least one alert is enabled.
   */
  private stopListening: (() => void) | undefined;

  constructor(
    private readonly broker: Broker,
    private readonly client: Client,
  ) {}

  add(instrument: Instrument, terms: AlertTerms, at = this.broker.market.clock()): Alert {
    const id = String(++this.made);
    return this.act(
      { ...terms, id, instrument, createdAt: at, lastAction: 'created', actedAt: at },
      'created',
      at,
    );
  }

  /**
   * Moves the alert to the end of the list, which keeps the order by last change. An alert that
   * isn't in the list yet is added in the same way.
   */
  act(alert: Alert, action: Alert['lastAction'], at = this.broker.market.clock()): Alert {
    alert.lastAction = action;
    if (action === 'triggered') alert.triggeredAt = at;
    else alert.actedAt = at;
    // The new state must be set by now, because keep reads it to decide what to watch.
    this.keep([...this.alerts.filter((other) => other !== alert), alert]);
    return alert;
  }

  remove(alert: Alert): void {
    this.keep(this.alerts.filter((other) => other !== alert));
  }

  trigger(alert: Alert): void {
    // Disabled before the messages go out, so that a further price change can't trigger it again.
    this.act(alert, 'triggered');
    const rule = `${getCriteriaType(criterionCode(alert.criterion))} ${alert.value}`;
    const message = {
      title: `Price alert: ${displayName(alert.instrument)}`,
      body: alert.note ? `${rule}. ${alert.note}` : rule,
      click_action: 'MNU_ALERTS',
      actions: '',
      icon: '',
      image: '',
    };
    for (const desk of this.broker.phones.desksOf(this.client)) this.broker.pushes.send(message, desk);
  }

  /** Only the instruments of enabled alerts are watched. */
  private keep(alerts: Alert[]): void {
    const { market } = this.broker;
    this.alerts = alerts;
    const before = this.stopWatching;
    // The new watches start before the old ones stop, so an instrument that stays in the list is
    // watched without a gap.
    this.stopWatching = alerts.filter(isEnabled).map(({ instrument }) => market.watch(instrument));
    if (this.stopWatching.length > 0) {
      // An existing listener is kept. A second one would test the alerts twice for each change.
      this.stopListening ??= market.onPrices((changed) => this.follow(changed));
    } else {
      this.stopListening?.();
      this.stopListening = undefined;
    }
    for (const stop of before) stop();
  }

  private follow(changed: Instrument[]): void {
    // The filter makes a list of its own, so the loop isn't disturbed when trigger replaces the
    // alerts.
    for (const alert of this.alerts.filter(isEnabled)) {
      const { instrument, criterion, value } = alert;
      if (!changed.includes(instrument)) continue;
      const reference = referenceValue(
        criterion.metric,
        pricesOf(this.broker.market, instrument),
        instrument.precision,
      );
      // Without a reference value there is nothing to compare, and the alert stays enabled.
      if (reference !== undefined && criterion.comparison.holds(reference, value)) this.trigger(alert);
    }
  }
}

function pricesOf(market: Market, instrument: Instrument): Prices {
  const { lastPrice, open, previousClose } = market.quote(instrument);
  return { ltp: lastPrice, open, close: previousClose };
}

const books = new WeakMap<Client, AlertBook>();

export function alertsOf(broker: Broker, client: Client): AlertBook {
  const known = books.get(client);
  if (known) return known;
  const book = new AlertBook(broker, client);
  books.set(client, book);
  if (client.kind !== 'empty') addSamples(book, broker.market);
  return book;
}

/** One alert in each state. The enabled ones are beyond the day's price limits, so that they are never met. */
function addSamples(book: AlertBook, market: Market): void {
  // Fractions of a day give the samples different times of day.
  const daysAgo = (days: number) => market.startedAt - days * DAY;
  const sample = (instrument: Instrument, code: string, value: number, days: number, note = '') =>
    book.add(instrument, { criterion: readCriterion(code) as Criterion, value, note }, daysAgo(days));
  // Rounded to a whole number: a close of 1234 and a factor of 0.7 give 864.
  const times = (instrument: Instrument, factor: number) =>
    Math.round(pricesOf(market, instrument).close * factor);

  const [arunvi, tejasvar] = [shareOf(market, 'ARUNVI'), shareOf(market, 'TEJASVAR')];
  const dollar = futureOf(market, 'USDINR');
  // The samples are made in the order of their last change, 9.3, 4.1, 2.2 and 1.1 days ago,
  // because the book appends and doesn't sort.
  sample(dollar, 'olp', times(dollar, 0.7) + 0.1275, 9.3);
  // Calls act and not trigger, so no message is sent for a sample.
  book.act(sample(tejasvar, 'gp', times(tejasvar, 0.7), 8.2), 'triggered', daysAgo(4.1));
  book.act(sample(arunvi, 'lp_p', -25, 6.4), 'disable', daysAgo(2.2));
  sample(arunvi, 'ogp', times(arunvi, 1.3), 1.1, 'Sell half of the holding');
}
