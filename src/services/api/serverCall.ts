import type { Needs } from './replyShape';

/**
 * Whether the app still knows, once the call is sent, which client's session the server holds and with which password:
 * the answer may be lost. See `passwordNeed`.
 */
export type SessionEffect = 'certain' | 'doubtful' | 'doubtfulIfRemembered';

/** Alerts and push registration have a server of their own, which may be another host. */
export type ServerName = 'trading' | 'alerts';

/**
 * One operation of the broker's servers. The app sends it and the sandbox answers it by the same declaration, so both
 * sides agree on every field.
 */
export interface ServerCall<Data, Reply> {
  readonly path: string;
  readonly server: ServerName;
  /** The body is encrypted. */
  readonly encrypted: boolean;
  /** An expired session is handled centrally, unless the caller overrides this. */
  readonly handlesExpiry: boolean;
  /** For calls that start, change or end the server's session: they are queued. */
  readonly session?: SessionEffect;
  /** A member beside the data that only the alert service has. */
  readonly enable?: FlagText;
  /** What the reply must contain, or else the call fails as 'incomplete'. */
  readonly needs?: unknown;
  /** Never set. Only here for type inference. */
  readonly types?: { data: Data; reply: Reply };
}

/** The data of a call without parameters, or of a reply that only says that it worked. */
export type Empty = Record<string, never>;

/** The servers write booleans as texts. */
export type FlagText = 'true' | 'false';

export const flagText = (flag: boolean): FlagText => (flag ? 'true' : 'false');

export function serverCall<Data, Reply>(
  path: string,
  {
    server = 'trading',
    encrypted = false,
    handlesExpiry = true,
    session,
    needs,
  }: {
    server?: ServerName;
    encrypted?: boolean;
    handlesExpiry?: boolean;
    session?: SessionEffect;
    needs?: Needs<Reply>;
  } = {},
): ServerCall<Data, Reply> {
  return { path, server, encrypted, handlesExpiry, session, needs };
}
