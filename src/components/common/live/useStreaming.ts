import { useCallback, useEffect, useState } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { type StreamedSymbol, streamingManager } from '@/services/streaming/manager';
import { ScreenStream } from '@/services/streaming/ScreenStream';

type Streaming = Pick<ScreenStream, 'subscribeLevel1' | 'subscribeLevel2' | 'writeToSocket'>;

/**
 * Subscriptions that belong to the calling component alone. Each list replaces its last one at that level, is let
 * go when the screen or page loses focus, and comes back with it. Texts read with `usePrice` and `useLive`.
 */
export function useStreaming(): Streaming {
  const [stream] = useState(() => new ScreenStream(streamingManager));
  useWhileFocused(
    useCallback(() => {
      stream.focus();
      return () => stream.blur();
    }, [stream]),
  );
  return stream;
}

/** Takes these symbols from the feed, with their depth or without. The list needn't be memoised. */
export function useSubscription(
  symbols: readonly (StreamedSymbol | undefined)[],
  what: 'prices' | 'depth' = 'prices',
): void {
  const { subscribeLevel1, subscribeLevel2 } = useStreaming();
  const names = JSON.stringify(symbols.map((symbol) => ({ streamInfo: symbol?.streamInfo })));
  useEffect(() => {
    const wanted: StreamedSymbol[] = JSON.parse(names);
    subscribeLevel1(what === 'prices' ? wanted : []);
    subscribeLevel2(what === 'depth' ? wanted : []);
  }, [names, what, subscribeLevel1, subscribeLevel2]);
}
