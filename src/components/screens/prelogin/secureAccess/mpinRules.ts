export const MPIN_LENGTH = 4;

/** A new MPIN is typed twice. */
type MpinStep = 'Create' | 'Confirm' | 'Enter';

export interface MpinEntry {
  step: MpinStep;
  /** A text, because of leading zeros. */
  digits: string;
  /** The first entry, while the client repeats it. */
  chosen: string;
}

export const startStep = (step: MpinStep, chosen = ''): MpinEntry => ({ step, digits: '', chosen });

export const isFull = ({ digits }: MpinEntry) => digits.length === MPIN_LENGTH;

export const typeDigit = (entry: MpinEntry, digit: string): MpinEntry =>
  isFull(entry) ? entry : { ...entry, digits: entry.digits + digit };

export const eraseDigit = (entry: MpinEntry): MpinEntry => ({ ...entry, digits: entry.digits.slice(0, -1) });

interface Leaving {
  step: MpinStep;
  fromDrelmSecure: boolean;
  forgotMpin: boolean;
  fpEnable: boolean;
  /** The client has logged in with the password. */
  loginStatus: boolean;
}

/** Where the back button and the back key go. */
export function wayBack({ step, fromDrelmSecure, forgotMpin, fpEnable, loginStatus }: Leaving) {
  if (step === 'Confirm') return 'create';
  if (fromDrelmSecure) return 'settings';
  if (forgotMpin && !loginStatus) return 'secondFactor';
  return loginStatus && !fpEnable ? 'app' : 'login';
}
