import type { FileRecord } from '@/services/api/readReply';
import type { ServerCall } from '@/services/api/serverCall';
import type { Broker } from './broker';
import type { Client } from './clients/accounts';
import type { Phone } from './phones/phones';

/** What a handler gets beside the call's data. */
export interface CallContext {
  readonly broker: Broker;
  readonly phone: Phone;
  /** A member beside the data that only the calls on price alerts have. */
  readonly enable?: string | null;
  /** The address under which this phone finds the sandbox's pages. */
  readonly base: string;
  /** The sandbox's host name as this phone knows it. */
  readonly host: string;
}

export interface ClientContext extends CallContext {
  readonly client: Client;
}

export interface Answer {
  readonly path: string;
  readonly needsLogin: boolean;
  give(data: unknown, context: ClientContext): unknown;
}

type AnyKey<Union> = Union extends unknown ? keyof Union : never;
type Undeclared<Given, Reply> = Exclude<AnyKey<Given>, AnyKey<Reply>>;

/** The type of a handler's reply. Members that the call doesn't declare fail to compile. */
type Exact<Given, Reply> = Given &
  ([Undeclared<Given, Reply>] extends [never] ? Given : Record<Undeclared<Given, Reply>, never>);

interface Unanswered<Data, Reply, From> {
  by<Given extends Reply>(give: (data: Data, context: From) => Exact<Given, Reply>): Answer;
  /** For an asynchronous handler. */
  later(give: (data: Data, context: From) => Promise<Reply>): Answer;
}

/** Answers a call of a logged-in client. Without a login it is refused as "session expired". */
export function answer<Data, Reply>(call: ServerCall<Data, Reply>): Unanswered<Data, Reply, ClientContext> {
  return unanswered(call.path, true);
}

/** Answers a call that needs no login. */
export function answerWithoutLogin<Data, Reply>(
  call: ServerCall<Data, Reply>,
): Unanswered<Data, Reply, CallContext> {
  return unanswered(call.path, false);
}

function unanswered(path: string, needsLogin: boolean) {
  const by = (give: unknown): Answer => ({ path, needsLogin, give: give as Answer['give'] });
  return { by, later: by };
}

/** A reply that is sent as a file. */
export class FileReply {
  constructor(
    readonly fileName: string,
    readonly bytes: Uint8Array,
  ) {}

  /** The bytes as the app gets them. */
  get data(): string {
    return Buffer.from(this.bytes).toString('base64');
  }
}

export function file(name: string, bytes: Uint8Array): FileRecord {
  return new FileReply(name, bytes);
}
