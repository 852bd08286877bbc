import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { phoneOS } from '@/platform/phoneOS';

export interface PageNavigation {
  /** Empty where the platform doesn't tell. */
  address: string;
  title: string;
  loading: boolean;
}

export interface PageHandle {
  /** Reaches the page as a message event. */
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
  onNavigate: (navigation: PageNavigation) => void;
  onMessage: (text: string, origin: string) => void;
}

/** The phone's own web view. iOS keeps the field in focus in sight by itself. */
export function PageView(props: PageViewProps) {
  const { ref, page, method, script, uncached, onLoadStart, onLoadEnd, onNavigate, onMessage } = props;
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
        // Android reports a start, and never an end, for a page that only changes its address.
        onLoadStart={({ nativeEvent }) => nativeEvent.loading && onLoadStart()}
        onLoadProgress={({ nativeEvent }) => nativeEvent.progress === 1 && onLoadEnd()}
        onLoadEnd={onLoadEnd}
        onNavigationStateChange={({ url, title, loading }) => onNavigate({ address: url, title, loading })}
        onMessage={({ nativeEvent: { data, url } }) => onMessage(data, originOf(url))}
      />
    </KeyboardRoom>
  );
}

/** Android names a frame without a site of its own "null", and an error in a handler would end the app. */
function originOf(url: string): string {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
