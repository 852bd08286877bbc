import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { phoneOS } from '@/platform/phoneOS';

export interface PageNavigation {
  /** Empty if the platform doesn't report it. */
  address: string;
  title: string;
  loading: boolean;
}

export interface PageHandle {
  /** Sends a message event to the page. */
  post(text: string): void;
}

export interface PageViewProps {
  ref?: Ref<PageHandle>;
  page: string;
  method: 'GET' | 'POST';
  script?: string;
  uncached?: boolean;
  onLoadStart: () => void;
  onLoadEnd: () => void;
  /** The page didn't load, or the phone has ended it to save memory, as it does while the app is in the background. */
  onLost: () => void;
  onNavigate: (navigation: PageNavigation) => void;
  onMessage: (text: string, origin: string) => void;
}

/** The phone's web view. iOS scrolls to the focused field itself. */
export function PageView(props: PageViewProps) {
  const { ref, page, method, script, uncached } = props;
  const { onLoadStart, onLoadEnd, onLost, onNavigate, onMessage } = props;
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ post: (text) => view.current?.postMessage(text) }), []);
  return (
    <KeyboardRoom enabled={phoneOS === 'android'}>
      <WebView
        ref={view}
        style={styles.page}
        cacheEnabled={!uncached}
        source={{ uri: page, method }}
        injectedJavaScript={script}
        // For a page that only changes its address, Android reports the start of a load, but never its end.
        onLoadStart={({ nativeEvent }) => nativeEvent.loading && onLoadStart()}
        onLoadProgress={({ nativeEvent }) => nativeEvent.progress === 1 && onLoadEnd()}
        onLoadEnd={onLoadEnd}
        onError={onLost}
        onContentProcessDidTerminate={onLost}
        onRenderProcessGone={onLost}
        onNavigationStateChange={({ url, title, loading }) => onNavigate({ address: url, title, loading })}
        onMessage={({ nativeEvent: { data, url } }) => onMessage(data, originOf(url))}
      />
    </KeyboardRoom>
  );
}

/** For a frame without an origin, Android reports "null". Without this, the error would crash the app. */
function originOf(url: string): string {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
