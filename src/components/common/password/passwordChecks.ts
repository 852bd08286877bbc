import { NUMERIC_CONSTANTS, VALIDATIONS } from '@/constants/validations';
import { CONSTANT_VALUES } from '@/constants/values';

/** `old` is missing if the client has just logged in with it. */
export interface Passwords {
  old?: string;
  new: string;
  confirm: string;
}

export type PasswordField = keyof Passwords;
export type PasswordErrors = Partial<Record<PasswordField, string>>;

const FIELDS: Record<PasswordField, string> = { old: 'Old', new: 'New', confirm: 'Confirm' };

/** The field ignores white space. */
export const canBeTyped = (text: string) => VALIDATIONS.PASSWORD_VALIDATION.test(text);

/** The errors by field: first empty fields, then short passwords, then a mismatch. */
export function passwordErrors(passwords: Passwords): PasswordErrors {
  const errorsWhere = (isWrong: (text: string) => boolean, message: (name: string) => string) =>
    Object.fromEntries(
      Object.entries(passwords)
        .filter(([, text]) => isWrong(text))
        .map(([field]) => [field, message(FIELDS[field as PasswordField])]),
    );

  const empty = errorsWhere(
    (text) => text === '',
    (name) => `${name} ${CONSTANT_VALUES.PASSWORD_CANNOT_BE_EMPTY_TXT}`,
  );
  if (Object.keys(empty).length > 0) return empty;

  const short = errorsWhere(
    (text) => text.length < NUMERIC_CONSTANTS.MIN_PASSWORD_LENGTH,
    () => CONSTANT_VALUES.PASSWORD_MIN_MAX_CHAR_ERROR_TXT,
  );
  if (Object.keys(short).length > 0) return short;

  if (passwords.new === passwords.confirm) return {};
  return { new: "Passwords didn't match", confirm: "Passwords didn't match" };
}
