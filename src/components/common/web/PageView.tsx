import { type Ref, useImperativeHandle, useRef } from 'react';
import { Linking, StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { phoneOS } from '@/platform/phoneOS';
import { appLink, isPage } from './pageLinks';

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
  script?: string;
  uncached?: boolean;
  onLoadStart: () => void;
  onLoadEnd: () => void;
  /**
   * A page didn't load, or the phone has ended it to save memory, as it does while the app is in the background. A page
   * that the first one has led to can be loaded again in its place.
   */
  onLost: (loadAgain?: () => void) => void;
  onNavigate: (navigation: PageNavigation) => void;
  onMessage: (text: string, origin: string) => void;
}

/** The phone's web view. iOS scrolls to the focused field itself. */
export function PageView(props: PageViewProps) {
  const { ref, page, script, uncached } = props;
  const { onLoadStart, onLoadEnd, onLost, onNavigate, onMessage } = props;
  const view = useRef<WebView>(null);
  const firstLoaded = useRef<string>(undefined);
  const lastStarted = useRef(page);
  useImperativeHandle(ref, () => ({ post: (text) => view.current?.postMessage(text) }), []);

  const follow = (address: string, fromFrame: boolean) => {
    const link = appLink(address, fromFrame);
    if (link) Linking.openURL(link).catch(() => {});
    return isPage(address);
  };
  const fail = (reported: string) => {
    // iOS reports the page that it still shows.
    const address = phoneOS === 'ios' ? lastStarted.current : reported;
    // Android first reports a failed page as loaded.
    const { current: first = address } = firstLoaded;
    const isFirst = [page, first].some((own) => withoutHash(own) === withoutHash(address));
    // Unlike the view's own reload, this never sends a form again.
    const loadAgain = () => view.current?.injectJavaScript(`location.href = ${JSON.stringify(address)}`);
    onLost(isFirst || !isPage(address) ? undefined : loadAgain);
  };
  return (
    <KeyboardRoom enabled={phoneOS === 'android'}>
      <WebView
        ref={view}
        style={styles.page}
        cacheEnabled={!uncached}
        source={{ uri: page }}
        injectedJavaScript={script}
        // Nothing of one client's pages reaches the next. On Android this would end the app's own session with the
        // broker, so there the login clears the cookies.
        incognito={phoneOS === 'ios'}
        // Otherwise Android loads a new window where nobody sees it, such as a bank's page.
        setSupportMultipleWindows={false}
        originWhitelist={ALL}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => follow(url, isTopFrame === false)}
        onLoadStart={({ nativeEvent: { url, loading } }) => {
          lastStarted.current = url;
          // For a page that only changes its address, Android reports the start of a load, but never its end.
          if (loading) onLoadStart();
        }}
        onLoad={({ nativeEvent: { url } }) => {
          firstLoaded.current ??= url;
        }}
        onLoadProgress={({ nativeEvent }) => nativeEvent.progress === 1 && onLoadEnd()}
        onLoadEnd={onLoadEnd}
        onError={({ nativeEvent }) => fail(nativeEvent.url)}
        renderError={renderNothing}
        onContentProcessDidTerminate={() => onLost()}
        onRenderProcessGone={() => onLost()}
        onNavigationStateChange={({ url, title, loading }) => onNavigate({ address: url, title, loading })}
        onMessage={({ nativeEvent: { data, url } }) => onMessage(data, originOf(url))}
      />
    </KeyboardRoom>
  );
}

const ALL = ['*'];
const renderNothing = () => <></>;
const withoutHash = (address: string) => address.split('#')[0];

/** For a frame without an origin, Android reports "null". Without this, the error would crash the app. */
function originOf(url: string): string {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
