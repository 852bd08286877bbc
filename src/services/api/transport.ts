import { ENVIRONMENT } from '@/constants/environment';
import { CONSTANT_VALUES } from '@/constants/values';
import { recordError } from '@/platform/crashReporter';
import { post, reach } from '@/platform/http';
import { networkState } from '@/platform/network';
import { pageUrl } from '@/platform/pageUrl';
import { encryptText } from './encryption';
import { type FailureKind, type Outcome, type RequestFailure, readReply } from './readReply';
import { addressOf, requestTimeout } from './settings';

/**
 * Sends a call and ends with the first that happens: an answer, a broken line, the time-out or the
 * caller's cancel. Whatever ends it frees its connection: a phone opens only a few to one server.
 */
export function sendCall(
  path: string,
  envelope: string,
  encrypted: boolean,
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
      // What the caller was told is over must not reach the server any more.
      if (isOver) return;
      try {
        const headers = { 'Content-Type': 'application/json', 'X-ENCRYPT': String(encrypted) };
        const body = encrypted ? encryptText(envelope) : envelope;
        end(await readReply(await post(addressOf(path), headers, body, signal)));
      } catch (error) {
        if (!isOver) end({ failure: lineFailure(path, error) });
      }
    };
    void attempt();
  });
}

/** Long enough for a request to leave the phone. */
const KNOCK_TIME = 10;

/** A phone's Wi-Fi may doze: a request that nobody waits for wakes it before the one that counts. */
async function wakeWifi(): Promise<void> {
  const network = await networkState().catch(() => undefined);
  if (network?.type !== 'wifi') return;
  const canceller = new AbortController();
  const knock = post(addressOf(''), {}, undefined, canceller.signal).catch(() => undefined);
  await Promise.race([knock, new Promise((resolve) => setTimeout(resolve, KNOCK_TIME))]);
  canceller.abort();
}

function lineFailure(path: string, error: unknown): RequestFailure {
  const message = error instanceof Error ? error.message : String(error ?? '');
  if (message === CONSTANT_VALUES.UNEXPECTED_ERROR) return { kind: 'unreadable', message };
  if (!message) {
    recordError(path, message);
    return { kind: 'serverDown' };
  }
  void reportLostCall(path, message);
  return { kind: 'network', message: CONSTANT_VALUES.NETWORK_ERROR };
}

/** Asks another server too, so that the report tells a dead server from a dead line. */
async function reportLostCall(path: string, message: string): Promise<void> {
  try {
    await reach(pageUrl(ENVIRONMENT.REACHABILITY_URL));
    recordError(path, message, { 'Another Api': 'true' });
  } catch (reason) {
    const network = await networkState().catch(() => undefined);
    if (!network) return;
    recordError(path, message, {
      'Another Api': 'false',
      Reason: String(reason),
      'Internet Reachable': String(network.isInternetReachable),
    });
  }
}
