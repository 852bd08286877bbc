import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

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

/** The phone's own web view. */
export function PageView(props: PageViewProps) {
  const { ref, page, method, script, uncached, onNavigate, onMessage, ...events } = props;
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ post: (text) => view.current?.postMessage(text) }), []);
  return (
    <WebView
      ref={view}
      style={styles.page}
      cacheEnabled={!uncached}
      source={{ uri: page, method }}
      injectedJavaScript={script}
      onNavigationStateChange={({ url, title, loading }) => onNavigate({ address: url, title, loading })}
      onMessage={({ nativeEvent: { data, url } }) => onMessage(data, new URL(url).origin)}
      {...events}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
