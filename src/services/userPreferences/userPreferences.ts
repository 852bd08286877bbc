import { LOCAL_STORE } from '@/constants/localStore';
import { readSecret, removeSecret, storeSecret } from '@/platform/secureStorage';
import { getItem, removeItem, storeItem } from '@/platform/storage';
import {
  afterLogin,
  afterPasswordChange,
  afterPasswordReset,
  findUser,
  type LoginRecord,
  type Names,
  parseUsers,
  type UserPreferenceRecord,
  type Users,
} from './userRecords';

/** The users stored on this phone. Only this module reads and writes them: changes are queued, so that none is lost. */
let latest: Promise<Users> | undefined;

/** The users after all queued changes. */
function readUsers(): Promise<Users> {
  latest ??= getItem(LOCAL_STORE.USER_PREFERENCES).then(parseUsers);
  return latest;
}

export async function currentUser(): Promise<UserPreferenceRecord | undefined> {
  const [user] = await readUsers();
  return user;
}

/** Whether the phone remembers several clients. One who types the login ID in small letters once has two records. */
export async function isPhoneShared(): Promise<boolean> {
  const users = await readUsers();
  return new Set(users.map(({ LOGINID }) => LOGINID.toUpperCase())).size > 1;
}

/** Merges the fields that `change` returns into the current user, if there is one. An undefined field is removed. */
export function updateCurrentUser(
  change: (user: UserPreferenceRecord) => Partial<UserPreferenceRecord>,
): Promise<void> {
  return changeUsers((users) => {
    const [user, ...others] = users;
    if (!user) return users;
    return [{ ...user, ...change(user) }, ...others];
  });
}

/** Makes the client who has just logged in the current user. */
export function placeUser(login: LoginRecord, password: string): Promise<void> {
  return changeUsers((users) => afterLogin(users, login), password);
}

/** After a password reset. */
export function replaceUser(names: Names, password: string): Promise<void> {
  return changeUsers((users) => afterPasswordReset(users, names), password);
}

/** After a change of password. */
export function changeUser(names: Names, password: string): Promise<void> {
  return changeUsers((users) => afterPasswordChange(users, names), password);
}

/** Forgets all users and their passwords. */
export function forgetUsers(): Promise<void> {
  return changeUsers(() => []);
}

/** The current user's login for the price feed. Undefined if no password is stored. */
export async function feedCredentials(): Promise<{ userName: string; password: string } | undefined> {
  const user = await currentUser();
  const password = user && (await readSecret(passwordOf(user.LOGINID)));
  return password === undefined ? undefined : { userName: user?.USERNAME ?? '', password };
}

function changeUsers(change: (users: Users) => Users, password?: string): Promise<void> {
  const before = readUsers();
  const after = before.then(async (users) => {
    const changed = change(users);
    if (changed !== users) await store(changed, users, password);
    return changed;
  });
  // If a change fails, the next one starts from the users before it.
  latest = after.catch(() => before);
  return after.then(() => {});
}

async function store(users: Users, before: Users, password?: string): Promise<void> {
  const [current] = users;
  if (current) await storeItem(LOCAL_STORE.USER_PREFERENCES, JSON.stringify(users));
  else await removeItem(LOCAL_STORE.USER_PREFERENCES);
  if (current && password !== undefined) await storeSecret(passwordOf(current.LOGINID), password);
  for (const { LOGINID } of before) {
    if (!findUser(users, LOGINID)) await removeSecret(passwordOf(LOGINID));
  }
}

const passwordOf = (loginID: string) => `LOGON_REQUEST ${loginID}`;
