export const MPIN_LENGTH = 4;

/** A new MPIN is typed twice. */
type MpinStep = 'Create' | 'Confirm' | 'Enter';

export interface MpinEntry {
  step: MpinStep;
  /** Leading zeros count: an MPIN is a text. */
  digits: string;
  /** While confirming: what was typed first. */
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
  /** The password login is complete. */
  loginStatus: boolean;
}

/** Where the arrow and the back key lead. */
export function wayBack({ step, fromDrelmSecure, forgotMpin, fpEnable, loginStatus }: Leaving) {
  if (step === 'Confirm') return 'create';
  if (fromDrelmSecure) return 'settings';
  if (forgotMpin && !loginStatus) return 'secondFactor';
  return loginStatus && !fpEnable ? 'app' : 'login';
}
