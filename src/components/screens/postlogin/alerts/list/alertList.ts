import { getCriteriaType } from '@/utils/alertCriteria';
import type { AlertRecord } from '@/utils/alerts';
import { returnDate } from '@/utils/dates';
import { roundTo } from '@/utils/numbers';
import { isAlert } from '../alertCalls';
import { subjectOfAlert, thresholdOf } from '../alertSymbol';

/** The alerts of one instrument. */
export type AlertGroup = [AlertRecord, ...AlertRecord[]];

/**
 * The alerts whose symbol contains the text, grouped by instrument. Groups and alerts are sorted by their latest
 * activity.
 */
export function groupAlerts(alerts: readonly AlertRecord[], searchText: string): AlertGroup[] {
  const wanted = searchText.toUpperCase();
  const newestFirst = alerts
    .filter(({ symbol }) => symbol.dispSym.toUpperCase().includes(wanted))
    .map((alert) => ({
      alert,
      at: momentOf(alert.lastAction === 'triggered' ? alert.triggeredAt : alert.actionDate),
    }))
    .sort((a, b) => a.at - b.at)
    .reverse();
  const groups = new Map<string, AlertGroup>();
  for (const { alert } of newestFirst) {
    const group = groups.get(alert.sym);
    if (group) group.push(alert);
    else groups.set(alert.sym, [alert]);
  }
  return [...groups.values()];
}

/** With the record from the answer to a change. Until the next load, the list does without one that can't be shown. */
export const withRecord = (alerts: readonly AlertRecord[], record: unknown): readonly AlertRecord[] =>
  isAlert(record) ? alerts.map((old) => (old.alertID === record.alertID ? record : old)) : alerts;

/** An unreadable date counts as very old. */
const momentOf = (text = '') => returnDate(text)?.getTime() ?? 0;

/** "LTP is Greater Than 2450.50". */
export function ruleText(alert: AlertRecord): string {
  const { decimals } = subjectOfAlert(alert);
  const value = thresholdOf(alert);
  const valueText = Number.isNaN(value) ? '--' : roundTo(value, decimals).toFixed(decimals);
  return `${getCriteriaType(alert.criteriaType) ?? ''} ${valueText}`;
}

/** The last action and its date. An alert that was enabled again is shown as created. */
export function lastActionText(alert: AlertRecord, enabledOn: 'actionDate' | 'createdAt'): string {
  const line = (label: string, date = '') => `${label}  :  ${date}`;
  switch (alert.lastAction) {
    case '':
    case 'created':
      return line('Created', alert.createdAt);
    case 'enable':
      return line('Created', alert[enabledOn]);
    case 'triggered':
      return line('Triggered', alert.triggeredAt);
    case 'disable':
      return line('Disabled', alert.actionDate);
    default:
      return '';
  }
}
