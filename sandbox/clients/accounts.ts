import { randomInt } from 'node:crypto';

/** The kinds of sample clients, with a description for the desk. */
export const CLIENT_KINDS = {
  plain: 'Start here: ₹ 5,00,000, holdings and orders',
  otp: 'One-time password, sent to the outbox',
  dateOfBirth: 'Login asks for the date of birth',
  pan: 'Login takes the PAN: choose “PAN Number”',
  biometric: 'Biometric login, already registered',
  riskDisclosure: 'Risk disclosure after the login',
  fewTabs: 'No extra order tabs, device lock optional',
  empty: 'No money, no trades, no holdings',
  noPOA: 'No power of attorney: sales need a T-PIN',
  large: '500 holdings, 5,000 trades',
  blocked: 'Blocked: unblock it with the mobile number',
  expired: 'Expired password: set a new one',
} as const;

export type ClientKind = keyof typeof CLIENT_KINDS;

/** The state of a client's biometric or MPIN login. */
interface SecureLogin {
  registered: boolean;
  active: boolean;
}

/** A client of the broker. Books, watchlists and the like are stored by this object. */
export interface Client {
  readonly loginID: string;
  readonly kind: ClientKind;
  readonly name: string;
  readonly mobileNumber: string;
  readonly email: string;
  /** Day, month and year without separators. */
  readonly dateOfBirth: string;
  readonly pan: string;
  password: string;
  state: 'OK' | 'ACCOUNT_BLOCKED' | 'PASSWORD_EXPIRED';
  fingerprint: SecureLogin;
  mpin: SecureLogin & { digits: string; misses: number };
}

const FIRST_PASSWORD = 'Trade123';
const GIVEN_NAMES = [
  'Asha',
  'Vikram',
  'Meera',
  'Rohan',
  'Kavya',
  'Arjun',
  'Nisha',
  'Dev',
  'Tara',
  'Imran',
  'Leela',
];
const FAMILY_NAMES = ['Rao', 'Menon', 'Kulkarni', 'Bose', 'Sethi', 'Pillai', 'Chawla', 'Dutta', 'Nair'];

const SAMPLE_IDS: Record<ClientKind, string> = {
  plain: 'PLAIN',
  otp: 'ONETIME',
  dateOfBirth: 'BIRTHDAY',
  pan: 'PANCARD',
  biometric: 'BIOMETRIC',
  riskDisclosure: 'RISK',
  fewTabs: 'FEWTABS',
  empty: 'EMPTY',
  noPOA: 'NOPOA',
  large: 'LARGE',
  blocked: 'BLOCKED',
  expired: 'EXPIRED',
};

export class Clients {
  private readonly byID = new Map<string, Client>();

  constructor() {
    for (const kind of Object.keys(CLIENT_KINDS) as ClientKind[]) this.add(kind, SAMPLE_IDS[kind]);
  }

  all(): Client[] {
    return [...this.byID.values()];
  }

  find(loginID: string): Client | undefined {
    return this.byID.get(loginID.trim().toUpperCase());
  }

  /** Creates an unused client, for a person or a test. */
  create(kind: ClientKind): Client {
    return this.add(kind, `${SAMPLE_IDS[kind].slice(0, 5)}${this.byID.size}`);
  }

  private add(kind: ClientKind, loginID: string): Client {
    const client = newClient(kind, loginID, this.byID.size);
    this.byID.set(loginID, client);
    return client;
  }
}

/** The price feed knows clients by their names, so no two have the same: once all are used, they get an initial. */
function newName(index: number): string {
  const round = Math.floor(index / (GIVEN_NAMES.length * FAMILY_NAMES.length));
  const initials = round === 0 ? [] : [`${(round + 9).toString(36).toUpperCase()}.`];
  const [given, family] = [GIVEN_NAMES, FAMILY_NAMES].map((names) => names[index % names.length]);
  return [given, ...initials, family].join(' ');
}

function newClient(kind: ClientKind, loginID: string, index: number): Client {
  const name = newName(index);
  const registered = kind === 'biometric';
  return {
    loginID,
    kind,
    name,
    mobileNumber: String(9_000_000_001 + index),
    email: `${name.toLowerCase().replace(/\W+/g, '.')}@example.com`,
    dateOfBirth: `0${1 + (index % 9)}041988`,
    pan: `ABCPQ${1234 + index}Z`,
    password: FIRST_PASSWORD,
    state: kind === 'blocked' ? 'ACCOUNT_BLOCKED' : kind === 'expired' ? 'PASSWORD_EXPIRED' : 'OK',
    fingerprint: { registered, active: registered },
    mpin: { registered: false, active: false, digits: '', misses: 0 },
  };
}

/** What a person or a test needs to log in as this client. */
export function describeClient(client: Client) {
  const { loginID, password, kind, name, mobileNumber, dateOfBirth, pan } = client;
  // The desk's calls say `road`, which people's scripts may rely on.
  return { loginID, password, road: kind, title: CLIENT_KINDS[kind], name, mobileNumber, dateOfBirth, pan };
}

export function newPassword(): string {
  return `Fresh${randomInt(100_000, 1_000_000)}`;
}
