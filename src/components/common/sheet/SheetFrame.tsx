import {
  type ComponentProps,
  type ComponentRef,
  type ReactNode,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { ModalShield } from '@/components/common/base/tapGuard';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { Appearing } from '@/components/common/motion/Appearing';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { focusModal } from '@/platform/modalFocus';
import { ignoresBack } from '@/services/api/writeLocks';
import { heightPer } from '@/utils/sizes';
import type { ClosingRule } from './closingRules';
import { SheetFooterContext } from './SheetFooter';
import { SheetDragContext } from './SheetHead';
import { useSheetDrag } from './useSheetDrag';
import { SheetEdgeContext, useSheetEdge } from './useSheetEdge';

interface SheetFrameProps {
  visible: boolean;
  /** For screen readers. */
  label: string;
  /** See `Modal`. */
  contentKey: unknown;
  /** After a tap outside, the back key or a drag that the rule accepts. */
  onDismiss: () => void;
  /** False: only the sheet's own buttons close it. */
  dismissable?: boolean;
  /** Taller content scrolls. */
  maxHeight?: `${number}%`;
  /** The content is a list that scrolls by itself: the sheet gets its full height. */
  list?: boolean;
  /** It slides in over its backdrop. */
  slides?: boolean;
  /** What a drag must do to close the sheet. */
  closingRule: ClosingRule;
  children: ReactNode;
  /** Stays in view while the content above it scrolls. */
  footer?: ReactNode;
  /** Drawn over the sheet and its backdrop. */
  loader?: ReactNode;
  /** Shown above the sheet, where they cover none of its buttons. */
  toasts?: ReactNode;
  /** A second sheet over this one, in the same modal. It gets the back key. */
  topSheet?: { sheet: ReactNode; onBack: () => void };
  /** This is such a second sheet, so it opens no modal. */
  isTopSheet?: boolean;
  /** See `Modal`. */
  yields?: boolean;
}

const COVERED = { 'aria-hidden': true, inert: true };

/** The frame of every bottom sheet: as high as its content, up to a limit. */
export function SheetFrame(props: SheetFrameProps) {
  const { visible, onDismiss, closingRule, loader, toasts, topSheet } = props;
  const { theme } = useTheme();
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  // While the sheet fades out, it still shows its last content.
  const shown = useRef(props);
  if (visible) shown.current = props;
  const { dismissable = true, maxHeight = '85%', label, list, slides, children, footer } = shown.current;
  const [footerOfContent, setFooterOfContent] = useState<ReactNode>();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new content is shown from its top
  useLayoutEffect(() => scroller.current?.scrollTo({ y: 0, animated: false }), [shown.current.contentKey]);

  const drag = useSheetDrag({ visible, dismissable, slides, onDismiss, closingRule });
  const edge = useSheetEdge(visible);
  const below = heightPer(100);
  const [heights, setHeights] = useState({ room: 0, content: 0 });
  // Content that scrolls needs the drag for itself.
  const scrolls = list || heights.content > heights.room + 1;

  const dismiss = () => {
    if (dismissable && !ignoresBack()) onDismiss();
  };
  const backdropCloses = dismissable && !topSheet;
  const Container = props.isTopSheet ? Layer : Modal;
  return (
    <Container
      visible={visible}
      label={label}
      transparent
      animationType="fade"
      onBack={topSheet?.onBack ?? dismiss}
      yields={props.yields}
      contentKey={props.contentKey}
    >
      <KeyboardRoom style={styles.room}>
        <View accessibilityViewIsModal={!topSheet} style={styles.room}>
          {toasts && <View style={[styles.toasts, { marginTop: top }]}>{toasts}</View>}
          <Animated.View
            ref={edge.frame}
            onLayout={edge.onLayout}
            onAccessibilityEscape={dismiss}
            style={[
              styles.place,
              { maxHeight, transform: [{ translateY: drag.offset }] },
              list && { height: maxHeight },
            ]}
            {...(topSheet && COVERED)}
            {...(!scrolls && drag.handlers)}
          >
            <Animated.View
              style={[
                styles.sheet,
                // It goes on below the screen, for when its edge is still higher than its content.
                { marginBottom: -below, paddingBottom: below + Math.max(bottom, 16) },
                { transform: [{ translateY: edge.lag }] },
              ]}
            >
              <View style={styles.strip} {...(scrolls && drag.handlers)}>
                <View style={[styles.handle, !dismissable && styles.hidden]} />
              </View>
              <Animated.View style={[styles.body, { transform: [{ translateY: edge.against }] }]}>
                <SheetEdgeContext value={edge.follow}>
                  <SheetFooterContext value={setFooterOfContent}>
                    {list ? (
                      <SheetDragContext value={drag.handlers}>
                        <View style={styles.list}>{children}</View>
                      </SheetDragContext>
                    ) : (
                      <ScrollView
                        ref={scroller}
                        bounces={false}
                        scrollEnabled={scrolls}
                        style={styles.content}
                        onLayout={({ nativeEvent: { layout } }) =>
                          setHeights((current) => ({ ...current, room: layout.height }))
                        }
                        onContentSizeChange={(_, content) =>
                          setHeights((current) => ({ ...current, content }))
                        }
                      >
                        {children}
                      </ScrollView>
                    )}
                  </SheetFooterContext>
                </SheetEdgeContext>
                {footer ?? footerOfContent}
              </Animated.View>
            </Animated.View>
          </Animated.View>
        </View>
      </KeyboardRoom>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close sheet"
        aria-hidden={!backdropCloses}
        disabled={!backdropCloses}
        style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: theme === 'light' ? 0.3 : 0.7 }]}
        onPress={dismiss}
      />
      {loader}
      {topSheet?.sheet}
    </Container>
  );
}

/** Takes the place of `Modal` inside another sheet's modal. */
function Layer({ label, contentKey, children }: ComponentProps<typeof Modal>) {
  const styles = useStyles(sheet);
  return (
    <View ref={focusModal} role="alertdialog" aria-label={label} style={styles.layer}>
      <Appearing style={styles.room}>{children}</Appearing>
      <ModalShield contentKey={contentKey} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  room: { flex: 1, justifyContent: 'flex-end', zIndex: 1, pointerEvents: 'box-none' },
  toasts: { margin: 8, borderRadius: 15, overflow: 'hidden' },
  place: { flexShrink: 1 },
  sheet: {
    flexGrow: 1,
    flexShrink: 1,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: c.POPUP_BG_COLOR,
    overflow: 'hidden',
    touchAction: 'none',
    userSelect: 'none',
  } as object,
  strip: {
    zIndex: 1,
    // One point higher than needed: no line of the content shows through at the moving edge.
    marginTop: -1,
    alignItems: 'center',
    paddingTop: 11,
    paddingBottom: 14,
    backgroundColor: c.POPUP_BG_COLOR,
  },
  body: { flexGrow: 1, flexShrink: 1 },
  handle: { width: '20%', height: 4, borderRadius: 2, opacity: 0.2, backgroundColor: c.DRAG_FONT },
  hidden: { opacity: 0 },
  content: { flexGrow: 0 },
  list: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, zIndex: 3 },
  backdrop: { backgroundColor: '#000000' },
}));
