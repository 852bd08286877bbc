import type { Needs } from './replyShape';

/** Whether the phone can still be sure whose session the server holds, and by which password, once a call is out. */
export type SessionEffect = 'certain' | 'doubtful' | 'doubtfulIfRemembered';

/**
 * One operation of the broker's services. A feature declares its calls once; the request layer sends
 * them and the sandbox answers them by the same entry, so both sides agree on every field.
 */
export interface ServerCall<Data, Reply> {
  readonly path: string;
  /** The body travels encrypted. */
  readonly encrypted: boolean;
  /** An expired session is handled centrally unless a caller overrides it. */
  readonly handlesExpiry: boolean;
  /** For calls that open, change or end the server's session: they go one at a time. */
  readonly session?: SessionEffect;
  /** The alert service's own switch, which travels beside the data. */
  readonly enable?: FlagText;
  /** What the reply must hold; without it the call fails as 'incomplete'. */
  readonly needs?: unknown;
  /** Never set: carries the two types to whoever sends or answers the call. */
  readonly types?: { data: Data; reply: Reply };
}

/** The data of a call that says nothing, or of a reply that only says that it worked. */
export type Empty = Record<string, never>;

/** The servers write their switches as texts. */
export type FlagText = 'true' | 'false';

export const flagText = (flag: boolean): FlagText => (flag ? 'true' : 'false');

export function serverCall<Data, Reply>(
  path: string,
  {
    encrypted = false,
    handlesExpiry = true,
    session,
    needs,
  }: {
    encrypted?: boolean;
    handlesExpiry?: boolean;
    session?: SessionEffect;
    needs?: Needs<Reply>;
  } = {},
): ServerCall<Data, Reply> {
  return { path, encrypted, handlesExpiry, session, needs };
}
