import { ENVIRONMENT } from '@/constants/environment';
import { CONSTANT_VALUES } from '@/constants/values';
import { recordError } from '@/platform/crashReporter';
import { post, reach } from '@/platform/http';
import { networkState } from '@/platform/network';
import { pageUrl } from '@/platform/pageUrl';
import { encryptText } from './encryption';
import { type FailureKind, type Outcome, type RequestFailure, readReply } from './readReply';
import type { ServerCall } from './serverCall';
import { addressOf, requestTimeout } from './settings';

/**
 * Resolves with whatever happens first: an answer, a broken connection, the time-out or the caller's cancel. The
 * request is aborted then, because a phone opens only a few connections to one server.
 */
export function sendCall(
  { path, server, encrypted }: ServerCall<unknown, unknown>,
  envelope: string,
  canceller: AbortController,
): Promise<Outcome> {
  const { signal } = canceller;
  return new Promise((resolve) => {
    let isOver = false;
    const end = (outcome: Outcome) => {
      isOver = true;
      clearTimeout(timer);
      resolve(outcome);
    };
    const fail = (kind: FailureKind, message: string) => end({ failure: { kind, message } });

    const timer = setTimeout(() => {
      fail('timeout', CONSTANT_VALUES.API_ERROR_TIMEOUT);
      canceller.abort();
    }, requestTimeout());
    signal.addEventListener('abort', () => fail('canceled', CONSTANT_VALUES.REQUEST_CANCELED));

    const attempt = async () => {
      await wakeWifi();
      // The caller has been told that the call failed, so it must not be sent any more.
      if (isOver) return;
      try {
        const headers = { 'Content-Type': 'application/json', 'X-ENCRYPT': String(encrypted) };
        const body = encrypted ? encryptText(envelope) : envelope;
        end(await readReply(await post(addressOf(server) + path, headers, body, signal)));
      } catch (error) {
        if (!isOver) end({ failure: connectionFailure(path, error) });
      }
    };
    void attempt();
  });
}

/** Milliseconds, enough for a request to leave the phone. */
const KNOCK_TIME = 10;

/** A phone's Wi-Fi may be in power-saving mode: an empty request wakes it up before the real one. */
async function wakeWifi(): Promise<void> {
  const network = await networkState();
  if (network.type !== 'wifi') return;
  const canceller = new AbortController();
  const knock = post(addressOf('trading'), {}, undefined, canceller.signal).catch(() => undefined);
  await Promise.race([knock, new Promise((resolve) => setTimeout(resolve, KNOCK_TIME))]);
  canceller.abort();
}

function connectionFailure(path: string, error: unknown): RequestFailure {
  const message = error instanceof Error ? error.message : String(error ?? '');
  if (message === CONSTANT_VALUES.UNEXPECTED_ERROR) return { kind: 'unreadable', message };
  if (!message) {
    recordError(path, message);
    return { kind: 'serverDown' };
  }
  void reportLostCall(path, message);
  return { kind: 'network', message: CONSTANT_VALUES.NETWORK_ERROR };
}

/** Also calls another server, so that the report shows whether the server or the connection failed. */
async function reportLostCall(path: string, message: string): Promise<void> {
  try {
    await reach(pageUrl(ENVIRONMENT.REACHABILITY_URL));
    recordError(path, message, { 'Another Api': 'true' });
  } catch (reason) {
    const { isInternetReachable } = await networkState();
    recordError(path, message, {
      'Another Api': 'false',
      Reason: String(reason),
      'Internet Reachable': String(isInternetReachable),
    });
  }
}
