/*
 * Sends the form's rule to the server and decides what becomes of the form afterwards. The
 * returned function picks the write by whether there is an alert to change, and `ending` supplies
 * the handlers for both. Success closes the form and confirms. A failure leaves it open, restarts
 * it or moves to the list, depending on its kind and reason.
 */
import { useState } from 'react';
import { useWrite } from '@/components/common/screen/useWrite';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import type { WriteFailure } from '@/services/api/serverWrite';
import { goBack, goTo } from '@/services/navigation';
import { getCriteriaType } from '@/utils/alertCriteria';
import type { AlertRecord } from '@/utils/alerts';
import type { AlertCriteria } from '../alertCalls';
import type { AlertSubject } from '../alertSymbol';
import { confirm } from '../alertToasts';
import { addAlert, modifyAlert } from '../alertWrites';
import { ALERTS } from '../knownAlerts';

/**
 * Adds an alert or changes the given one, and closes the form unless the server refuses. `onChanged`: the alert has been
 * changed elsewhere.
 */
export function useSaveAlert(
  { name, sym, event }: AlertSubject,
  alert: AlertRecord | undefined,
  onChanged: () => void,
) {
  const adding = useWrite(addAlert);
  // Taken once, at the first render, so a change is sent against the alert as this form opened
  // with it, even if the known alerts are updated meanwhile.
  const [on] = useState(() => alert && ALERTS.seen(alert));
  const modifying = useWrite(modifyAlert, { on });

  const ending = (change: 'added' | 'modified', eventName: string, code: string) => ({
    shows: ['done'] as const,
    // `goBack` has to come before `confirm`, whose toast goes to the screen that has focus. The
    // other way round it would go to the form that is closing.
    onDone: () => {
      logAnalyticsEvent(eventName, { ...event, criteriaType: getCriteriaType(code) });
      goBack();
      confirm(change, name);
    },
    // With the reason 'changed' the form begins again from the newest alert. Any kind but
    // 'unknown' leaves the client here to try again.
    onFailure: ({ kind, reason }: WriteFailure) => {
      if (reason === 'changed') onChanged();
      if (kind !== 'unknown') return;
      // The list shows whether it was saved. A second try from this form could create two alerts.
      goBack();
      goTo(SCREEN_ID.ALERT_BASE);
    },
  });

  // Both requests send `enable` as 'true', so saving a change to an alert that was off also asks
  // for it to be on.
  return (alertCriteria: AlertCriteria, alertName: string): void => {
    if (alert)
      modifying.send(
        { alertID: alert.alertID, alertCriteria, notifyType: 'P', alertName, enable: 'true', sym },
        ending('modified', ANALYTICS_IDS.ALERT_MODIFY, alert.criteriaType),
      );
    else
      adding.send(
        { alertCriteria, enable: 'true', alertName, notifyType: 'P', sym },
        { name, ...ending('added', ANALYTICS_IDS.ALERT_ADD, alertCriteria.criteriaType) },
      );
  };
}
