import { ERROR_INFOID } from '@/constants/codes';

/** Thrown by a handler to refuse a call, with an info ID and usually a message for the client. */
export class Refusal extends Error {
  constructor(
    readonly infoID: string,
    readonly infoMsg?: string,
    readonly toastMode?: string,
    readonly data?: object,
  ) {
    super(infoMsg);
  }
}

export function refuse(infoID: string, infoMsg?: string, toastMode = 'error'): never {
  throw new Refusal(infoID, infoMsg, toastMode);
}

/** Refuses a call, but with data, such as the counts of the other tabs. */
export function refuseWith(data: object, infoID: string, infoMsg?: string, toastMode = 'error'): never {
  throw new Refusal(infoID, infoMsg, toastMode, data);
}

export function refuseExpired(): never {
  refuse(ERROR_INFOID.SESSION_EXPIRE, 'Your session has expired. Please log in again.');
}
