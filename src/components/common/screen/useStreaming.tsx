import { NavigationContext } from '@react-navigation/native';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { streamingManager } from '@/services/streaming/manager';
import { ScreenStream } from '@/services/streaming/ScreenStream';

type Streaming = Pick<
  ScreenStream,
  'subscribeLevel1' | 'subscribeLevel2' | 'stopAllStreams' | 'writeToSocket'
>;

const StreamingContext = createContext<Streaming | undefined>(undefined);

/**
 * Live prices for the screen around this component. Each list replaces the one before at its level, is let
 * go when the screen loses focus, and comes back with it. Rows read the prices with `usePrice`.
 */
export function useStreaming(): Streaming {
  const stream = useContext(StreamingContext);
  if (!stream) throw new Error('useStreaming needs a screen made by screen()');
  return stream;
}

export function StreamingFrame({ children }: { children: ReactNode }) {
  const navigation = useContext(NavigationContext);
  const [stream] = useState(() => new ScreenStream(streamingManager));

  useEffect(() => {
    // Outside a screen, in a sheet for instance, the component takes prices as long as it is there.
    if (!navigation || navigation.isFocused()) stream.focus();
    const stopFocus = navigation?.addListener('focus', () => stream.focus());
    const stopBlur = navigation?.addListener('blur', () => stream.blur());
    return () => {
      stopFocus?.();
      stopBlur?.();
      stream.blur();
    };
  }, [navigation, stream]);

  return <StreamingContext value={stream}>{children}</StreamingContext>;
}
