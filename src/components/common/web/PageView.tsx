import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

export interface PageNavigation {
  /** Empty where the platform doesn't tell. */
  address: string;
  title: string;
  loading: boolean;
}

export interface PageViewProps {
  page: string;
  method: 'GET' | 'POST';
  script?: string;
  onLoadStart: () => void;
  onLoadEnd: () => void;
  onNavigate: (navigation: PageNavigation) => void;
  onMessage: (text: string, origin: string) => void;
}

/** The phone's own web view. */
export function PageView({ page, method, script, onNavigate, onMessage, ...events }: PageViewProps) {
  return (
    <WebView
      style={styles.page}
      source={{ uri: page, method }}
      injectedJavaScript={script}
      onNavigationStateChange={({ url, title, loading }) => onNavigate({ address: url, title, loading })}
      onMessage={({ nativeEvent: { data, url } }) => onMessage(data, new URL(url).origin)}
      {...events}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
