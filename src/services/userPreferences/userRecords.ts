import { NUMERIC_CONSTANTS } from '@/constants/validations';
import type { OfferedTabs } from '@/store/loginStore';
import type { SymbolRecord } from '@/utils/symbols';

export interface Names {
  USERNAME: string;
  /** As typed. Case-sensitive. */
  LOGINID: string;
}

export type LoginRecord = Names & OfferedTabs;

/** Names a watchlist. */
export interface WatchlistChoice {
  watchlistID: string | number;
  watchlistName: string;
}

/** What the phone stores for a client. The password is stored separately, in protected storage. */
export interface UserPreferenceRecord extends Names, Partial<OfferedTabs> {
  /** The phone is registered for this client's push messages. */
  SHIELD_REGISTER: boolean;
  RISK_DISCLOSURE_POPUP_SHOWN: boolean;
  PRODUCT_TYPE?: { EQUITY: null; DERIVATIVE: null };
  RECENT_SYMBOLS?: readonly SymbolRecord[] | null;
  RECENT_SYMBOLS_ALERT?: readonly SymbolRecord[];
  RECENT_SYMBOLS_BASKET?: readonly SymbolRecord[];
  RECENT_SYMBOLS_ESIP?: readonly SymbolRecord[];
  /** The two indices that lead each page of the markets. */
  MARKET_INDEX?: Readonly<
    Record<'EQUITY' | 'DERIVATIVE' | 'CURRENCY' | 'COMMODITY', readonly object[] | null>
  >;
  DONT_SHOW_POPUP?: true;
  /** Only from earlier versions of the app. It has a key of its own now, since a password reset empties this record. */
  UPI_ID?: string;
  /** The list that was shown last, with its prices. */
  WATCHLIST_PREFERENCE?: WatchlistChoice & { symbols: readonly SymbolRecord[] };
  /** The list that was chosen last, unless it is the default one. */
  'Profile Watchlist'?: WatchlistChoice;
}

/** The latest client first. */
export type Users = readonly UserPreferenceRecord[];

const FORGOTTEN_AT_LOGIN = { SHIELD_REGISTER: false, RISK_DISCLOSURE_POPUP_SHOWN: false };

const NEW_USER = {
  PRODUCT_TYPE: { EQUITY: null, DERIVATIVE: null },
  RECENT_SYMBOLS: null,
  MARKET_INDEX: { EQUITY: null, DERIVATIVE: null, CURRENCY: null, COMMODITY: null },
};

/** A known client keeps searches and filters. */
export function afterLogin(users: Users, login: LoginRecord): Users {
  const known = findUser(users, login.LOGINID);
  const user = { ...known, ...login, ...FORGOTTEN_AT_LOGIN };
  return putFirst(users, known ? user : { ...user, ...NEW_USER });
}

/** After a password reset, searches and filters are gone, but not the UPI ID of an earlier version of the app. */
export function afterPasswordReset(users: Users, { USERNAME, LOGINID }: Names): Users {
  const { UPI_ID } = findUser(users, LOGINID) ?? {};
  return putFirst(users, { USERNAME, LOGINID, UPI_ID, ...FORGOTTEN_AT_LOGIN });
}

export function afterPasswordChange(users: Users, { USERNAME, LOGINID }: Names): Users {
  return putFirst(users, { ...FORGOTTEN_AT_LOGIN, ...findUser(users, LOGINID), USERNAME, LOGINID });
}

export function findUser(users: Users, loginID: string): UserPreferenceRecord | undefined {
  return users.find(({ LOGINID }) => LOGINID === loginID);
}

function putFirst(users: Users, user: UserPreferenceRecord): Users {
  return [user, ...users.filter(({ LOGINID }) => LOGINID !== user.LOGINID)].slice(
    0,
    NUMERIC_CONSTANTS.MAX_USER_PREFERENCE_DATA,
  );
}

/** An unreadable text gives an empty list. */
export function parseUsers(text: string | undefined): Users {
  try {
    const users: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(users) ? users.filter((user) => typeof user?.LOGINID === 'string') : [];
  } catch {
    return [];
  }
}
