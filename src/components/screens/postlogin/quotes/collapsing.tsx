import { useIsFocused } from '@react-navigation/native';
import {
  type ComponentRef,
  createContext,
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  View,
} from 'react-native';
import { ScrollView } from '@/components/common/base/ScrollView';
import { useLatest } from '@/components/common/base/useLatest';
import { useOwnScroll } from '@/components/common/motion/useOwnScroll';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { HAS_NATIVE_DRIVER } from '@/platform/nativeDriver';
import { onRest } from '@/platform/scrolling';

/** The header's top row, which stays, and the rest of it, over which the tabs slide. */
export const HEADER = { frozen: 48, collapsing: 88 } as const;
const TAB_ROW = 46;

/** The state of the collapsing header, which all pages share. */
class Collapse {
  readonly scrollY = new Animated.Value(0);
  /** How much of the header is hidden, in points. */
  hidden = 0;
  readonly pages = new Set<() => void>();

  follow(offset: number): void {
    const hidden = Math.min(Math.max(offset, 0), HEADER.collapsing);
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    for (const align of this.pages) align();
  }
}

const CollapseContext = createContext({ collapse: new Collapse(), height: 0 });

/** Holds a `CollapsingHeader` and the `QuotePage`s that scroll it. */
export function UnderHeader({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  const [collapse] = useState(() => new Collapse());
  const [height, setHeight] = useState(0);
  const shared = useMemo(() => ({ collapse, height }), [collapse, height]);
  return (
    <View style={styles.room} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <CollapseContext value={shared}>{children}</CollapseContext>
    </View>
  );
}

/** A value that is animated while the header collapses. */
export function useCollapsing(from: number, to: number): Animated.AnimatedInterpolation<number> {
  const { scrollY } = useContext(CollapseContext).collapse;
  return useMemo(
    () =>
      scrollY.interpolate({
        inputRange: [0, HEADER.collapsing],
        outputRange: [from, to],
        extrapolate: 'clamp',
      }),
    [scrollY, from, to],
  );
}

export function CollapsingHeader({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  const translateY = useCollapsing(0, -HEADER.collapsing);
  return <Animated.View style={[styles.header, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}

type Scroller = ComponentRef<typeof ScrollView>;
type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const AnimatedScrollView = Animated.createAnimatedComponent(ScrollView);

/** The scroll view of a tab. It starts below the header, and scrolling collapses that. */
export function QuotePage({ ref, ...props }: ScrollViewProps & { ref?: Ref<Scroller> }) {
  const styles = useStyles(sheet);
  const { collapse, height } = useContext(CollapseContext);
  const leads = useIsFocused();
  const scroller = useRef<Scroller>(null);
  useImperativeHandle(ref, () => scroller.current as Scroller, []);

  const [start] = useState({ x: 0, y: collapse.hidden });
  const offset = useRef(0);
  const align = useCallback(() => {
    if (Math.min(offset.current, HEADER.collapsing) === collapse.hidden) return;
    offset.current = collapse.hidden;
    scroller.current?.scrollTo({ y: collapse.hidden, animated: false });
  }, [collapse]);
  useLayoutEffect(() => {
    align();
    if (leads) return;
    collapse.pages.add(align);
    return () => void collapse.pages.delete(align);
  }, [collapse, leads, align]);

  const ownScroll = useOwnScroll();
  // Not by `snapToOffsets`, which would also stop every fling from the top.
  const settle = useCallback(
    (restsAt: number) => {
      // A phone's pixels don't fall on whole points.
      const hidden = Math.round(restsAt) / HEADER.collapsing;
      if (hidden > 0 && hidden < 1)
        scroller.current?.scrollTo({ y: Math.round(hidden) * HEADER.collapsing, ...ownScroll });
    },
    [ownScroll],
  );
  useEffect(
    () => (leads && scroller.current ? onRest(scroller.current, settle) : undefined),
    [leads, settle],
  );

  const tellList = useLatest(props.onScroll);
  const onScroll = useMemo(() => {
    const listener = (event: ScrollEvent) => {
      offset.current = event.nativeEvent.contentOffset.y;
      if (leads) collapse.follow(offset.current);
      tellList.current?.(event);
    };
    if (!leads) return listener;
    return Animated.event([{ nativeEvent: { contentOffset: { y: collapse.scrollY } } }], {
      listener,
      useNativeDriver: HAS_NATIVE_DRIVER,
    });
  }, [collapse, leads]);

  return (
    <AnimatedScrollView
      bounces={false}
      overScrollMode="never"
      {...props}
      ref={scroller}
      contentOffset={start}
      // Even a short page must be high enough to keep the header collapsed.
      contentContainerStyle={[
        props.contentContainerStyle,
        styles.content,
        { minHeight: height + HEADER.collapsing },
      ]}
      scrollEventThrottle={1}
      onScroll={onScroll}
      onScrollEndDrag={(event) => {
        props.onScrollEndDrag?.(event);
        const { velocity, contentOffset } = event.nativeEvent;
        if (velocity?.y === 0) settle(contentOffset.y);
      }}
      onMomentumScrollEnd={(event) => {
        props.onMomentumScrollEnd?.(event);
        settle(event.nativeEvent.contentOffset.y);
      }}
    />
  );
}

/** The `renderScrollComponent` of a list that fills a tab. */
export const asQuotePage = (props: ScrollViewProps) => <QuotePage {...props} />;

const sheet = themedStyles((c) => ({
  room: { flex: 1, overflow: 'hidden' },
  header: { position: 'absolute', top: 0, width: '100%', zIndex: 1, backgroundColor: c.BG_COLOR },
  content: { paddingTop: HEADER.frozen + HEADER.collapsing + TAB_ROW },
}));
