import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EmptyView } from '@/components/common/list/EmptyView';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { Loader } from '@/components/common/screen/Loader';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { webPageUrl } from '@/platform/pageUrl';
import { type PageHandle, type PageNavigation, PageView } from './PageView';

interface WebFrameProps {
  ref?: Ref<PageHandle>;
  /** A web address, or a path on the broker's own site. Empty while it is unknown. */
  address: string;
  /** Switches the phone's cache off; a browser goes by the page's own headers. */
  uncached?: boolean;
  /** Shown over the page until it has loaded. */
  loadingView?: ReactNode;
  /** Milliseconds for which that stays afterwards, because the page still draws. */
  drawsFor?: number;
  /** Runs in each page after it has loaded; in a browser only in pages of the app's own site. */
  script?: string;
  /** Only gets messages from pages of the address's own site, because the client may have followed a link. */
  onMessage?: (text: string) => void;
  /** Also gets messages from other sites. Only for messages that can't do harm when a page makes them up. */
  hearsAllSites?: boolean;
  onNavigate?: (navigation: PageNavigation) => void;
  /**
   * On phones: the address's own page didn't load, or the phone has ended the page to save memory. By default, the client
   * can begin again. A page that was reached from it and didn't load can always be loaded again.
   */
  onLost?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page inside the app. */
export function WebFrame(props: WebFrameProps) {
  const { address, loadingView = <Loader opaque />, drawsFor, script, style } = props;
  const { colorPalette } = useTheme();
  const page = webPageUrl(address);
  const [loaded, setLoaded] = useState<string>();
  const drawing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(drawing.current), []);
  const [lastLost, setLost] = useState<{ page: string; loadAgain?: () => void }>();

  if (page === undefined) {
    return (
      <View style={[styles.frame, style]}>
        {address === '' ? loadingView : <EmptyView text="This page can't be shown." />}
      </View>
    );
  }
  const lost = lastLost?.page === page ? lastLost : undefined;
  const loadAgain = () => {
    setLoaded(undefined);
    setLost(undefined);
    lost?.loadAgain?.();
  };
  return (
    <View style={[styles.frame, lost && styles.onTop, style]}>
      {(!lost || lost.loadAgain) && (
        <PageView
          key={page}
          ref={props.ref}
          page={page}
          uncached={props.uncached}
          script={script}
          onLoadStart={() => {
            clearTimeout(drawing.current);
            setLoaded(undefined);
          }}
          onLoadEnd={() => {
            clearTimeout(drawing.current);
            if (drawsFor) drawing.current = setTimeout(() => setLoaded(page), drawsFor);
            else setLoaded(page);
          }}
          onLost={(loadAgain) => {
            if (props.onLost && !loadAgain) props.onLost();
            else setLost({ page, loadAgain });
          }}
          onNavigate={(navigation) => props.onNavigate?.(navigation)}
          onMessage={(text, origin) => {
            if (props.hearsAllSites || new URL(page).origin === origin) props.onMessage?.(text);
          }}
        />
      )}
      {!lost && loaded !== page && loadingView}
      {lost && (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: colorPalette.BG_COLOR }]}>
          <RequestFailedView height={0} refresh={loadAgain} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  // Of the button that expands a small chart.
  onTop: { zIndex: 1 },
});
