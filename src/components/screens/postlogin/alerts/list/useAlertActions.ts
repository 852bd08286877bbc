import { useCallback } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import type { ServerList } from '@/components/common/list/useServerList';
import { usePrices } from '@/components/common/live/usePrices';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { CONSTANT_VALUES } from '@/constants/values';
import { logAnalyticsEvent } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import type { WriteOutcome } from '@/services/api/serverWrite';
import { goTo } from '@/services/navigation';
import { criterionCode, getCriteriaType, isStillAhead, readCriterion } from '@/utils/alertCriteria';
import type { AlertRecord } from '@/utils/alerts';
import { pricesOf, subjectOfAlert, thresholdOf } from '../alertSymbol';
import { confirm, remark } from '../alertToasts';
import { deleteAlert, disableAlert, enableAlert } from '../alertWrites';
import { ALERTS } from '../knownAlerts';
import { useNotificationAccess } from '../useNotificationAccess';
import { type AlertAction, AlertActions, DeleteQuestion } from './AlertSheets';
import { withRecord } from './alertList';

/** Returns the function that opens an alert's sheet. */
export function useAlertActions({
  replaceRows,
}: Pick<ServerList<AlertRecord>, 'replaceRows'>): (alert: AlertRecord) => void {
  const { openPopUp, closePopUp } = useSheet();
  const prices = usePrices();
  const mayNotify = useNotificationAccess();
  const enabling = useWrite(enableAlert);
  const disabling = useWrite(disableAlert);
  const deleting = useWrite(deleteAlert);

  /** `update` makes the rows that are shown until the list has been loaded again. */
  const ending = <Reply>(
    change: 'enabled' | 'disabled' | 'deleted',
    alert: AlertRecord,
    update: (rows: readonly AlertRecord[], reply: Reply) => readonly AlertRecord[],
  ) => ({
    on: ALERTS.seen(alert),
    shows: ['done'] as const,
    onEnd: (outcome: WriteOutcome<Reply>) => {
      if (outcome.kind === 'done') replaceRows((rows) => update(rows, outcome.data));
    },
    onDone: () => confirm(change, alert.symbol.baseSym),
  });

  const actions: Record<AlertAction, (alert: AlertRecord) => unknown> = {
    async enable(alert) {
      if (!(await mayNotify())) return;
      closePopUp();
      const { alertID, criteriaType } = alert;
      const subject = subjectOfAlert(alert);
      logAnalyticsEvent(ANALYTICS_IDS.ALERT_ENABLE, subject.event);
      const live = prices.of(subject);
      if (live.LAST_TRADE_PRICE === undefined) return;
      const criterion = readCriterion(criteriaType);
      if (!criterion || !isStillAhead(criterion, thresholdOf(alert), pricesOf(live), subject.decimals)) {
        remark(ALERT_MESSAGES.ALERT_COND);
        return;
      }
      const alertCriteria = {
        criteriaType: criterionCode(criterion),
        criteriaVal: String(alert.criteriaValue),
      };
      enabling.send(
        {
          alertID,
          alertCriteria,
          createdDate: alert.createdAt,
          enable: 'true',
          notifyType: 'P',
          sym: subject.sym,
        },
        ending('enabled', alert, (rows, { enabledData }) => withRecord(rows, enabledData?.[0])),
      );
    },

    disable(alert) {
      closePopUp();
      const isSent = disabling.send(
        { alertID: alert.alertID },
        ending('disabled', alert, (rows, { disableData }) => withRecord(rows, disableData?.[0])),
      );
      const criteriaType = getCriteriaType(alert.criteriaType);
      if (isSent)
        logAnalyticsEvent(ANALYTICS_IDS.ALERT_DISABLE, { ...subjectOfAlert(alert).event, criteriaType });
    },

    edit(alert) {
      closePopUp();
      goTo(SCREEN_ID.ALERT, { alert });
      logAnalyticsEvent(ANALYTICS_IDS.ALERT_EDIT, subjectOfAlert(alert).event);
    },

    delete(alert) {
      const { name, event } = subjectOfAlert(alert);
      const { alertID } = alert;
      const end = ending('deleted', alert, (rows) => rows.filter((row) => row.alertID !== alertID));
      const remove = () => {
        if (deleting.send({ alertID }, end))
          logAnalyticsEvent(ANALYTICS_IDS.ALERT_DELETE, {
            ...event,
            criteria_type: getCriteriaType(alert.criteriaType),
          });
      };
      const onDelete = (): void => question.closeThen(remove);
      const question = openPopUp(DeleteQuestion, { name, onDelete }, { label: CONSTANT_VALUES.ALERT_DELETE });
    },
  };

  const latest = useLatest(actions);
  return useCallback(
    (alert) => {
      dismissKeyboard();
      // The buttons can still be pressed while the sheet fades out.
      const onChoose = (action: AlertAction, current: AlertRecord) => {
        if (sheet.isOpen()) latest.current[action](current);
      };
      const sheet = openPopUp(AlertActions, { alert, onChoose }, { label: 'Alert' });
    },
    [openPopUp],
  );
}
