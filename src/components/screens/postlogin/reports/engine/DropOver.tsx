import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { ScrollView } from '@/components/common/base/ScrollView';
import { Touchable } from '@/components/common/base/Touchable';
import { useTheme } from '@/components/common/theme/ThemeContext';

interface DropOverProps {
  /** The open list, if any. */
  list: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

const FADE_TIME = 300;

/** Content over which a list can open. Then it is dimmed, and a tap on it only closes the list. */
export function DropOver({ list, onClose, children }: DropOverProps) {
  return (
    <View style={styles.area}>
      <View aria-hidden={!!list} style={styles.content}>
        {children}
      </View>
      {list && <Dropped onClose={onClose}>{list}</Dropped>}
    </View>
  );
}

function Dropped({ onClose, children }: Omit<DropOverProps, 'list'>) {
  const { theme, colorPalette } = useTheme();
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withTiming(1, { duration: FADE_TIME })), [opacity]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  const dim = { backgroundColor: colorPalette.BLACK, opacity: theme === 'dark' ? 0.8 : 0.3 };
  return (
    <Animated.View style={[StyleSheet.absoluteFill, fading]}>
      <ScrollView style={[styles.list, { backgroundColor: colorPalette.HEADER }]}>{children}</ScrollView>
      <Touchable
        accessibilityLabel="Close list"
        activeOpacity={dim.opacity}
        style={[styles.dim, dim]}
        onPress={onClose}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { flex: 1, zIndex: 0 },
  list: { flexGrow: 0 },
  dim: { flexGrow: 1, minHeight: 48 },
});
