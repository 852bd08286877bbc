import { useEffect, useImperativeHandle, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useTheme } from '@/components/common/theme/ThemeContext';
import type { PageViewProps } from './PageView';

/** Pages made for a phone's web view use this to send messages to the app. */
type Inner = Window & typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void } };

/** Pages of other sites can do everything except navigate the page around the phone. */
const ALLOWED = 'allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads';

/** In a browser, scripts and events only work for pages of the same site. */
export function PageView(props: PageViewProps) {
  const { page, script, onLoadEnd, onNavigate } = props;
  const { theme } = useTheme();
  const frame = useRef<HTMLIFrameElement>(null);
  const onMessage = useLatest(props.onMessage);

  useImperativeHandle(
    props.ref,
    () => ({ post: (text) => frame.current?.contentWindow?.postMessage(text, new URL(page).origin) }),
    [page],
  );
  useEffect(() => {
    const listen = ({ source, data, origin }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string')
        onMessage.current(data, origin);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const loaded = () => {
    const inner = lookInside(frame.current);
    onLoadEnd();
    onNavigate({ address: inner?.location.href ?? '', title: inner?.document.title ?? '', loading: false });
    if (!inner) return;
    inner.document.documentElement.style.colorScheme = theme;
    inner.ReactNativeWebView = { postMessage: (text) => onMessage.current(text, inner.location.origin) };
    if (script) inner.eval(script);
  };

  return (
    <iframe
      ref={frame}
      title="Web page"
      sandbox={isOwn(page) ? undefined : ALLOWED}
      src={page}
      style={{ flex: 1, width: '100%', border: 0 }}
      onLoad={loaded}
    />
  );
}

const isOwn = (page: string) => new URL(page).origin === window.location.origin;

function lookInside(frame: HTMLIFrameElement | null): Inner | undefined {
  try {
    const inner = frame?.contentWindow as Inner | undefined;
    return inner?.document ? inner : undefined;
  } catch {
    return undefined;
  }
}
