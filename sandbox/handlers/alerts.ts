/*
 * Answers the app's calls for price alerts and offers a switch that triggers one by hand. Each
 * call works on the client's own book, which `alertsOf` gives. Criteria from the app are parsed
 * into terms on the way in, and alerts become records of text on the way out. Calls that change or
 * delete an alert look it up first and refuse an ID that the book does not hold.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { type Alert, type AlertTerms, alertsOf, displayName, isEnabled } from '@sandbox/clients/alerts';
import type { Feature } from '@sandbox/feature';
import { inIndia } from '@sandbox/market/calendar';
import { type Instrument, symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import {
  type AlertCriteria,
  addAlertRequest,
  deleteAlertRequest,
  enableAlertRequest,
  getFilterList,
  listAlerts,
  modifyAlertRequest,
} from '@/components/screens/postlogin/alerts/alertCalls';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import { COMPARISONS, criterionCode, METRICS, readCriterion } from '@/utils/alertCriteria';
import type { AlertRecord, AlertSymRecord } from '@/utils/alerts';
import { segmentId } from '@/utils/codeTables';
import { MONTH_NAMES } from '@/utils/dateText';

/**
 * Stands as the fallback after `??` and `||`, so the code around it relies on this call not
 * returning.
 */
const refuseFor = (reason: string) => refuse(ERROR_INFOID.ERROR_MSG, reason);

/** "5 Mar 2024 12:30:07 AM", on India's clock. */
function momentText(moment: number): string {
  // The date carries India's clock in its UTC fields, so it must be read with the UTC getters.
  const date = inIndia(moment);
  const hours = date.getUTCHours();
  // The slice of the ISO text is `:mm:ss`. Hours 0 and 12 both leave 0 and are shown as 12, so
  // 00:30:07 becomes 12:30:07 AM, and 15:30:07 becomes 3:30:07 PM.
  const time = `${hours % 12 || 12}${date.toISOString().slice(13, 19)} ${hours < 12 ? 'AM' : 'PM'}`;
  return `${date.getUTCDate()} ${MONTH_NAMES[date.getUTCMonth()]} ${date.getUTCFullYear()} ${time}`;
}

/**
 * An index is reported as an `equity` asset, while the other kinds keep their own name.
 */
function symOf(instrument: Instrument): AlertSymRecord {
  const { mappingSymbolUniqDesc: id, lotSize, dispPriceTick } = symbolRecord(instrument);
  const { exch, token, kind } = instrument;
  // The first part of the ID is the instrument and the fourth the expiry, which is undefined for
  // an ID with fewer parts.
  const parts = id.split('_');
  return {
    exc: exch,
    lotSize,
    multiplier: '1',
    streamSym: `${token}_${exch}`,
    instrument: parts[0],
    id,
    asset: kind === 'index' ? 'equity' : kind,
    expiry: parts[3],
    excToken: token,
    tickSize: dispPriceTick,
  };
}

/**
 * The app gets moments and numbers as text. An alert that has not been triggered has an empty
 * `triggeredAt`.
 */
function recordOf(alert: Alert): AlertRecord {
  const { instrument, triggeredAt } = alert;
  const sym = symOf(instrument);
  const { name, symbol } = instrument.underlying;
  return {
    alertID: alert.id,
    sym: sym.streamSym,
    symbol: { sym, companyName: name, dispSym: displayName(instrument), baseSym: symbol },
    criteriaType: criterionCode(alert.criterion),
    criteriaValue: String(alert.value),
    lastAction: alert.lastAction,
    createdAt: momentText(alert.createdAt),
    triggeredAt: triggeredAt === undefined ? '' : momentText(triggeredAt),
    actionDate: momentText(alert.actedAt),
    enable: flagText(isEnabled(alert)),
    alertName: alert.note,
    notification_type: 'P',
  };
}

function termsOf({ criteriaType, criteriaVal }: AlertCriteria, note: string): AlertTerms {
  const criterion = readCriterion(criteriaType) ?? refuseFor('This criterion is not known.');
  // `Number` gives 0 for an empty text and NaN for an unreadable one. Both are falsy, so they are
  // refused, and so is a plain zero.
  return { criterion, value: Number(criteriaVal) || refuseFor('The value is not valid.'), note };
}

/**
 * Returns the book along with the alert, because callers change the alert through its book.
 */
function find(alertID: string, { broker, client }: ClientContext) {
  const book = alertsOf(broker, client);
  return {
    book,
    alert: book.alerts.find(({ id }) => id === alertID) ?? refuseFor('This alert no longer exists.'),
  };
}

export const alertsFeature: Feature = {
  answers: [
    answer(getFilterList).by(() => {
      const criteriaTypes = METRICS.map(({ label }) => label);
      const compareTypes = COMPARISONS.map(({ type, dispName }) => ({ type, dispName }));
      return { alertFilterList: [{ filterBy: { criteriaTypes, compareTypes } }] };
    }),

    answer(listAlerts).by((_data, { broker, client }) => ({
      alertList: alertsOf(broker, client).alerts.map(recordOf),
    })),

    answer(addAlertRequest).by(({ sym, alertCriteria, alertName }, { broker, client }) => {
      const instrument =
        broker.market.find(segmentId(sym.exc), sym.excToken) ?? refuseFor('This symbol is not known.');
      // The terms are read before `add` runs, so a refused criterion or value adds nothing.
      alertsOf(broker, client).add(instrument, termsOf(alertCriteria, alertName));
      return {};
    }),

    answer(modifyAlertRequest).by(({ alertID, alertCriteria, alertName }, context) => {
      const { book, alert } = find(alertID, context);
      // `termsOf` runs before `Object.assign` writes, so a refusal leaves the alert as it was. The
      // alert is changed in place and so keeps its ID and creation time.
      book.act(Object.assign(alert, termsOf(alertCriteria, alertName)), 'enable');
      return {};
    }),

    answer(enableAlertRequest).by(({ alertID, alertCriteria }, context) => {
      const { book, alert } = find(alertID, context);
      // Assigning the terms overwrites the note as well, so the present one is passed through.
      book.act(Object.assign(alert, termsOf(alertCriteria, alert.note)), 'enable');
      return { enabledData: [recordOf(alert)] };
    }),

    answer(deleteAlertRequest).by(({ alertID }, context) => {
      const { book, alert } = find(alertID, context);
      // One call serves two wishes: with `enable` at 'false' the alert stays in the book, switched
      // off, and its record is returned. Otherwise it is removed.
      if (context.enable === 'false') return { disableData: [recordOf(book.act(alert, 'disable'))] };
      book.remove(alert);
      return {};
    }),
  ],

  switches: {
    triggerAlert: {
      title: 'Trigger a price alert',
      button: 'Trigger',
      fields: {
        loginID: { label: 'Client' },
        symbol: { label: 'Symbol', optional: true, hint: 'That of the newest alert' },
      },
      turn({ loginID = '', symbol }, broker) {
        const book = alertsOf(broker, broker.clients.find(loginID) ?? refuseFor('There is no such client.'));
        // Without a symbol every alert matches. A typed one is put in capitals first, so small
        // letters work too.
        const isMeant = ({ instrument }: Alert) =>
          !symbol || instrument.underlying.symbol === symbol.toUpperCase();
        // Disabled alerts are dropped before the search from the end, so a disabled alert in last
        // place does not hide an enabled one before it.
        const alert =
          book.alerts.filter(isEnabled).findLast(isMeant) ?? refuseFor('No such alert is enabled.');
        book.trigger(alert);
        return `The alert on ${displayName(alert.instrument)} is triggered.`;
      },
    },
  },
};
