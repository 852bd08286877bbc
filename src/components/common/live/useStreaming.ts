import { useCallback, useEffect, useState } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { type StreamedSymbol, streamingManager } from '@/services/streaming/manager';
import { ScreenStream } from '@/services/streaming/ScreenStream';

type Streaming = Pick<ScreenStream, 'subscribeLevel1' | 'subscribeLevel2' | 'writeToSocket'>;

/**
 * Subscriptions of the calling component. Each call replaces the list of its level. They last only while the
 * screen or page has focus. To read the prices, use `useLive`.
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

/** Subscribes to these symbols while the screen has focus. The list needn't be memoised. */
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
