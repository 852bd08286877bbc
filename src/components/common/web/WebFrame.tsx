import { type ReactNode, type Ref, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EmptyView } from '@/components/common/list/EmptyView';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { Loader } from '@/components/common/screen/Loader';
import { webPageUrl } from '@/platform/pageUrl';
import { type PageHandle, type PageNavigation, PageView } from './PageView';

interface WebFrameProps {
  ref?: Ref<PageHandle>;
  /** A web address, or a path on the broker's own site. Empty while it is unknown. */
  address: string;
  method?: 'GET' | 'POST';
  /** Switches the phone's cache off; a browser goes by the page's own headers. */
  uncached?: boolean;
  /** Shown over the page until it has loaded. */
  loadingView?: ReactNode;
  /** Runs in each page after it has loaded; in a browser only in pages of the app's own site. */
  script?: string;
  /** Only gets messages from pages of the address's own site, because the client may have followed a link. */
  onMessage?: (text: string) => void;
  /** Also gets messages from other sites. Only for messages that can't do harm when a page makes them up. */
  hearsAllSites?: boolean;
  onNavigate?: (navigation: PageNavigation) => void;
  /** On phones: the page didn't load, or was ended to save memory. By default, the client can load it again. */
  onLost?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page inside the app. */
export function WebFrame(props: WebFrameProps) {
  const { address, method = 'GET', loadingView = <Loader opaque />, script, style } = props;
  const page = webPageUrl(address);
  const [loaded, setLoaded] = useState<string>();
  const [lost, setLost] = useState<string>();

  if (page === undefined) {
    return (
      <View style={[styles.frame, style]}>
        {address === '' ? loadingView : <EmptyView text="This page can't be shown." />}
      </View>
    );
  }
  if (lost === page) {
    const loadAgain = () => {
      setLoaded(undefined);
      setLost(undefined);
    };
    return (
      <View style={[styles.frame, styles.onTop, style]}>
        <RequestFailedView height={0} refresh={loadAgain} />
      </View>
    );
  }
  return (
    <View style={[styles.frame, style]}>
      <PageView
        key={`${method} ${page}`}
        ref={props.ref}
        page={page}
        uncached={props.uncached}
        method={method}
        script={script}
        onLoadStart={() => setLoaded(undefined)}
        onLoadEnd={() => setLoaded(page)}
        onLost={props.onLost ?? (() => setLost(page))}
        onNavigate={(navigation) => props.onNavigate?.(navigation)}
        onMessage={(text, origin) => {
          if (props.hearsAllSites || new URL(page).origin === origin) props.onMessage?.(text);
        }}
      />
      {loaded !== page && loadingView}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  // Of the button that expands a small chart.
  onTop: { zIndex: 1 },
});
