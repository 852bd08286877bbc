import { NUMERIC_CONSTANTS } from '@/constants/validations';
import type { OfferedTabs } from '@/store/loginStore';
import type { SymbolRecord } from '@/utils/symbols';

export interface Names {
  USERNAME: string;
  /** As the client typed it: another case is another user. */
  LOGINID: string;
}

export type LoginRecord = Names & OfferedTabs;

/** A watchlist that the client had open. */
export interface WatchlistChoice {
  watchlistID: string | number;
  watchlistName: string;
}

/** What the phone remembers of a client. The password is kept apart, in protected storage. */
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
  /** The list shown last, with the prices it had. */
  WATCHLIST_PREFERENCE?: WatchlistChoice & { symbols: readonly SymbolRecord[] };
  /** The list chosen last; none while that is the default one. */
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

/** A client who returns keeps searches and choices. */
export function afterLogin(users: Users, login: LoginRecord): Users {
  const known = findUser(users, login.LOGINID);
  const user = { ...known, ...login, ...FORGOTTEN_AT_LOGIN };
  return putFirst(users, known ? user : { ...user, ...NEW_USER });
}

/** A client who had to reset the password starts afresh. */
export function afterPasswordReset(users: Users, { USERNAME, LOGINID }: Names): Users {
  return putFirst(users, { USERNAME, LOGINID, ...FORGOTTEN_AT_LOGIN });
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

/** A text that holds no list of users counts as no list. */
export function parseUsers(text: string | undefined): Users {
  try {
    const users: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(users) ? users.filter((user) => typeof user?.LOGINID === 'string') : [];
  } catch {
    return [];
  }
}
