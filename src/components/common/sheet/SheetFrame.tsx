import { type ComponentProps, type ReactNode, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { WindowGuard } from '@/components/common/base/tapGuard';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { takeFocus } from '@/platform/heldFocus';
import { backMustWait } from '@/services/api/writeLocks';
import type { ClosingRule } from './closingRules';
import { SheetFooterContext } from './SheetFooter';
import { useSheetDrag } from './useSheetDrag';

interface SheetFrameProps {
  visible: boolean;
  /** What a screen reader calls the sheet. */
  label: string;
  /** Tells one content from the next: each takes no touches for the time of a double tap. */
  subject: unknown;
  /** A tap outside, the back key or a drag that the rule accepts. */
  onDismiss: () => void;
  /** False keeps the sheet until its own buttons close it. */
  dismissable?: boolean;
  /** Taller content scrolls. */
  maxHeight?: `${number}%`;
  /** The content scrolls by itself, and the sheet takes its full height for it. */
  list?: boolean;
  /** What a drag must do to close the sheet. */
  closingRule: ClosingRule;
  children: ReactNode;
  /** Stays in sight when the content above it is too tall and scrolls. */
  footer?: ReactNode;
  /** Drawn over the sheet and all around it. */
  loader?: ReactNode;
  /** Stand on top of the sheet's upper edge, where they cover none of its buttons. */
  toasts?: ReactNode;
  /** Another sheet, which lies over this one in its window and has the back key meanwhile. */
  cover?: { sheet: ReactNode; onBack: () => void };
  /** This is such a cover: it opens no window of its own. */
  covers?: boolean;
  /** Comes up once no other window is open. */
  waits?: boolean;
}

const COVERED = { 'aria-hidden': true, inert: true };

/** The one frame of everything that slides up over a screen: as high as its content, up to a limit. */
export function SheetFrame(props: SheetFrameProps) {
  const { visible, onDismiss, closingRule, loader, toasts, cover } = props;
  const { theme } = useTheme();
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  // The sheet stays as it was while it fades out.
  const shown = useRef(props);
  if (visible) shown.current = props;
  const { dismissable = true, maxHeight = '85%', label, list, children, footer } = shown.current;
  const [contentsFooter, setContentsFooter] = useState<ReactNode>();

  const drag = useSheetDrag({ visible, dismissable, onDismiss, closingRule });
  const [heights, setHeights] = useState({ room: 0, content: 0 });
  // Content that scrolls needs the finger for itself.
  const scrolls = list || heights.content > heights.room + 1;

  const dismiss = () => {
    if (dismissable && !backMustWait()) onDismiss();
  };
  const backdropCloses = dismissable && !cover;
  const Window = props.covers ? Layer : Modal;
  return (
    <Window
      visible={visible}
      label={label}
      transparent
      animationType="fade"
      onBack={cover?.onBack ?? dismiss}
      waits={props.waits}
      subject={props.subject}
    >
      <KeyboardRoom style={styles.room}>
        <View accessibilityViewIsModal={!cover} style={styles.room}>
          {toasts && <View style={[styles.toasts, { marginTop: top }]}>{toasts}</View>}
          <Animated.View
            onAccessibilityEscape={dismiss}
            style={[
              styles.sheet,
              { maxHeight, paddingBottom: Math.max(bottom, 16), transform: [{ translateY: drag.offset }] },
              list && { height: maxHeight },
            ]}
            {...(cover && COVERED)}
            {...(!scrolls && drag.handlers)}
          >
            <View style={styles.strip} {...(scrolls && drag.handlers)}>
              <View style={[styles.handle, !dismissable && styles.hidden]} />
            </View>
            <SheetFooterContext value={setContentsFooter}>
              {list ? (
                <View style={styles.list}>{children}</View>
              ) : (
                <ScrollView
                  bounces={false}
                  scrollEnabled={scrolls}
                  keyboardShouldPersistTaps="handled"
                  style={styles.content}
                  onLayout={({ nativeEvent: { layout } }) =>
                    setHeights((current) => ({ ...current, room: layout.height }))
                  }
                  onContentSizeChange={(_, content) => setHeights((current) => ({ ...current, content }))}
                >
                  {children}
                </ScrollView>
              )}
            </SheetFooterContext>
            {footer ?? contentsFooter}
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
      {cover?.sheet}
    </Window>
  );
}

function Layer({ label, subject, children }: ComponentProps<typeof Modal>) {
  const styles = useStyles(sheet);
  return (
    <View ref={takeFocus} role="alertdialog" aria-label={label} style={styles.layer}>
      {children}
      <WindowGuard subject={subject} />
    </View>
  );
}

const sheet = themedStyles((c) => ({
  room: { flex: 1, justifyContent: 'flex-end', zIndex: 1, pointerEvents: 'box-none' },
  toasts: { margin: 8, borderRadius: 15, overflow: 'hidden' },
  sheet: {
    flexShrink: 1,
    width: '100%',
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: c.POPUP_BG_COLOR,
    overflow: 'hidden',
    touchAction: 'none',
    userSelect: 'none',
  } as object,
  strip: { alignItems: 'center', paddingTop: 10, paddingBottom: 14 },
  handle: { width: '20%', height: 4, borderRadius: 2, opacity: 0.2, backgroundColor: c.DRAG_FONT },
  hidden: { opacity: 0 },
  content: { flexGrow: 0 },
  list: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, zIndex: 3 },
  backdrop: { backgroundColor: '#000000' },
}));
