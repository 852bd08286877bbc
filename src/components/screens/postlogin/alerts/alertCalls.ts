import { URL_PATHS } from '@/constants/urlPaths';
import { firstMissing } from '@/services/api/replyShape';
import { type Empty, serverCall } from '@/services/api/serverCall';
import type { CriterionCode } from '@/utils/alertCriteria';
import type { AlertChoices, AlertRecord, AlertSymRecord } from '@/utils/alerts';

export interface AlertCriteria {
  criteriaType: CriterionCode;
  /** The shortest text of the number: "2450.5". */
  criteriaVal: string;
}

/** A saved alert is enabled, and sends a push message when it is met. */
interface AlertTerms {
  alertCriteria: AlertCriteria;
  enable: 'true';
  notifyType: 'P';
  sym: AlertSymRecord;
}

type Named = Pick<AlertRecord, 'alertID'>;

/** Without these, an alert can't be shown. */
const ALERT = { sym: 'text', symbol: { sym: { exc: 'text' }, dispSym: 'text' } } as const;

export const isAlert = (value: unknown): value is AlertRecord => !firstMissing(value, ALERT);

export const getFilterList = serverCall<Empty, { alertFilterList: { filterBy: AlertChoices }[] }>(
  URL_PATHS.ALERT_FILTER,
  { needs: { alertFilterList: 'list' } },
);

export const listAlerts = serverCall<{ criteriaType: 'all' }, { alertList: AlertRecord[] }>(
  URL_PATHS.LIST_ALERT,
  { server: 'alerts', needs: { alertList: [ALERT] } },
);

export const addAlertRequest = serverCall<AlertTerms & { alertName: string }, Empty>(URL_PATHS.ADD_ALERT, {
  server: 'alerts',
});

export const modifyAlertRequest = serverCall<Named & AlertTerms & { alertName: string }, Empty>(
  URL_PATHS.MODIFY_ALERT,
  { server: 'alerts' },
);

export const enableAlertRequest = serverCall<
  Named & AlertTerms & { createdDate: string },
  { enabledData?: AlertRecord[] }
>(URL_PATHS.ENABLE_ALERT, { server: 'alerts' });

export const deleteAlertRequest = serverCall<Named, { disableData?: AlertRecord[] }>(URL_PATHS.DELETE_ALERT, {
  server: 'alerts',
});

/** The same call, but with `enable` "false" it only disables the alert. */
export const disableAlertRequest: typeof deleteAlertRequest = { ...deleteAlertRequest, enable: 'false' };
