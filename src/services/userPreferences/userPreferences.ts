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

/**
 * The users this phone remembers. Nothing else reads or writes their record: changes queue up here, each made
 * to what the one before it left.
 */
let latest: Promise<Users> | undefined;

/** The users after every change asked for so far. */
function readUsers(): Promise<Users> {
  latest ??= getItem(LOCAL_STORE.USER_PREFERENCES).then(parseUsers);
  return latest;
}

export async function currentUser(): Promise<UserPreferenceRecord | undefined> {
  const [user] = await readUsers();
  return user;
}

/** Lays what `change` answers over the current user; without one nothing happens. A field set to undefined goes. */
export function updateCurrentUser(
  change: (user: UserPreferenceRecord) => Partial<UserPreferenceRecord>,
): Promise<void> {
  return changeUsers((users) => {
    const [user, ...others] = users;
    if (!user) return users;
    return [{ ...user, ...change(user) }, ...others];
  });
}

/** Makes whoever just logged in the current user. */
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

/** What the price feed asks of the current user; nothing when no password is stored. */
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
  // A change that fails leaves the users as they were for those that follow.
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
