import { ENVIRONMENT } from '@/constants/environment';
import { URL_PATHS } from '@/constants/urlPaths';
import { baseUrl } from '@/platform/baseUrl';

/** Alerts and push registration have their own server. The alert filters come from the main one. */
const ALERT_SERVER_PATHS: ReadonlySet<string> = new Set([
  URL_PATHS.ADD_ALERT,
  URL_PATHS.DELETE_ALERT,
  URL_PATHS.MODIFY_ALERT,
  URL_PATHS.LIST_ALERT,
  URL_PATHS.ENABLE_ALERT,
  URL_PATHS.SHEILD_REGISTER,
  URL_PATHS.SHEILD_DEREGISTER,
  URL_PATHS.SHEILD_REGISTER1,
  URL_PATHS.GET_BADGE_COUNT,
]);

let serviceAddress = ENVIRONMENT.SERVICE_URL || `${baseUrl}/dqservices`;
let alertAddress = baseUrl;
let timeout = 30_000;

export function setAPIBaseURL(address: string): void {
  serviceAddress = address;
}

export function setAPIBaseURLAlert(address: string): void {
  alertAddress = address;
}

/** For calls started from now on. Zero or NaN would end every call at once, so it is ignored. */
export function setRequestTimeout(milliseconds: number): void {
  if (milliseconds > 0) timeout = milliseconds;
}

export function requestTimeout(): number {
  return timeout;
}

export function addressOf(path: string): string {
  return (ALERT_SERVER_PATHS.has(path) ? alertAddress : serviceAddress) + path;
}
