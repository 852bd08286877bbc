import type { FileRecord } from '@/services/api/readReply';
import type { ServerCall } from '@/services/api/serverCall';
import type { Broker } from './broker';
import type { Client } from './clients/accounts';
import type { Phone } from './phones/phones';

/** Who asks, and what the broker knows. */
export interface Asker {
  readonly broker: Broker;
  readonly phone: Phone;
  /** Third member of the envelope, which only the price-alert calls send. */
  readonly enable?: string | null;
  /** The address under which this phone finds the sandbox's pages. */
  readonly base: string;
  /** The sandbox's host name as this phone knows it. */
  readonly host: string;
}

export interface ClientAsker extends Asker {
  readonly client: Client;
}

export interface Answer {
  readonly path: string;
  readonly needsLogin: boolean;
  give(data: unknown, asker: ClientAsker): unknown;
}

type AnyKey<Union> = Union extends unknown ? keyof Union : never;
type Unknown<Given, Reply> = Exclude<AnyKey<Given>, AnyKey<Reply>>;

/** What a handler gives back: a field that the call doesn't know fails to compile, also an optional one. */
type Exact<Given, Reply> = Given &
  ([Unknown<Given, Reply>] extends [never] ? Given : Record<Unknown<Given, Reply>, never>);

interface Unanswered<Data, Reply, From> {
  by<Given extends Reply>(give: (data: Data, asker: From) => Exact<Given, Reply>): Answer;
  /** For a reply that takes a while to make. */
  later(give: (data: Data, asker: From) => Promise<Reply>): Answer;
}

/** Answers a call for a client who is logged in. Others are told that the session has expired. */
export function answer<Data, Reply>(call: ServerCall<Data, Reply>): Unanswered<Data, Reply, ClientAsker> {
  return unanswered(call.path, true);
}

/** Answers a call that belongs to the way in, when nobody may be logged in yet. */
export function answerAnyone<Data, Reply>(call: ServerCall<Data, Reply>): Unanswered<Data, Reply, Asker> {
  return unanswered(call.path, false);
}

function unanswered(path: string, needsLogin: boolean) {
  const by = (give: unknown): Answer => ({ path, needsLogin, give: give as Answer['give'] });
  return { by, later: by };
}

/** A reply that arrives as a download. */
export class FileReply {
  constructor(
    readonly fileName: string,
    readonly bytes: Uint8Array,
  ) {}

  /** What the app makes of the bytes. */
  get data(): string {
    return Buffer.from(this.bytes).toString('base64');
  }
}

export function file(name: string, bytes: Uint8Array): FileRecord {
  return new FileReply(name, bytes);
}
