import { ENVIRONMENT } from '@/constants/environment';
import { baseUrl } from '@/platform/baseUrl';
import type { ServerName } from './serverCall';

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

export function addressOf(server: ServerName): string {
  return server === 'alerts' ? alertAddress : serviceAddress;
}
