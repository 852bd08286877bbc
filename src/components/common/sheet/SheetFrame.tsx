import { type ReactNode, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Modal } from '@/components/common/base/Modal';
import { ScrollView } from '@/components/common/base/ScrollView';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { backMustWait } from '@/services/api/writeLocks';
import type { ClosingRule } from './closingRules';
import { useSheetDrag } from './useSheetDrag';

interface SheetFrameProps {
  visible: boolean;
  /** A tap outside, the back key or a drag that the rule accepts. */
  onDismiss: () => void;
  /** False keeps the sheet until its own buttons close it. */
  dismissable?: boolean;
  /** Taller content scrolls. */
  maxHeight?: `${number}%`;
  /** What a drag must do to close the sheet. */
  closingRule: ClosingRule;
  children: ReactNode;
  /** Stays in sight when the content above it is too tall and scrolls. */
  foot?: ReactNode;
  /** Drawn over the sheet and all around it. */
  overlay?: ReactNode;
}

/** The one frame of everything that slides up over a screen: as high as its content, up to a limit. */
export function SheetFrame(props: SheetFrameProps) {
  const { visible, onDismiss, closingRule, overlay } = props;
  const { theme } = useTheme();
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  // The sheet stays as it was while it fades out.
  const shown = useRef(props);
  if (visible) shown.current = props;
  const { dismissable = true, maxHeight = '85%', children, foot } = shown.current;

  const drag = useSheetDrag({ visible, dismissable, onDismiss, closingRule });
  const [heights, setHeights] = useState({ room: 0, content: 0 });
  // Content that scrolls needs the finger for itself.
  const scrolls = heights.content > heights.room + 1;

  const dismiss = () => {
    if (dismissable && !backMustWait()) onDismiss();
  };
  return (
    <Modal visible={visible} transparent animationType="fade" onBack={dismiss}>
      <KeyboardRoom style={styles.room}>
        <Animated.View
          accessibilityViewIsModal
          onAccessibilityEscape={dismiss}
          style={[
            styles.sheet,
            { maxHeight, paddingBottom: Math.max(bottom, 16), transform: [{ translateY: drag.offset }] },
          ]}
          {...(!scrolls && drag.body)}
        >
          <View style={styles.strip} {...drag.strip}>
            <View style={[styles.handle, !dismissable && styles.hidden]} />
          </View>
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
          {foot}
        </Animated.View>
      </KeyboardRoom>
      <Pressable
        accessibilityLabel="Close sheet"
        aria-hidden={!dismissable}
        disabled={!dismissable}
        style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: theme === 'light' ? 0.3 : 0.7 }]}
        onPress={dismiss}
      />
      {overlay}
    </Modal>
  );
}

const sheet = themedStyles((c) => ({
  room: { flex: 1, justifyContent: 'flex-end', zIndex: 1, pointerEvents: 'box-none' },
  sheet: {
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
  backdrop: { backgroundColor: '#000000' },
}));
