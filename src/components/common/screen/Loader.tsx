import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { useSpoken } from './useSpoken';

/** Fills its parent and blocks all touches, so that nothing is sent twice. */
export function Loader({ opaque }: { opaque?: boolean }) {
  const { theme, colorPalette } = useTheme();
  return (
    <View style={[styles.cover, opaque && { backgroundColor: colorPalette.BG_COLOR }]}>
      <LoadingWord />
      <ActivityIndicator
        accessibilityLabel="Loading"
        size="large"
        color={colorPalette.INDICATOR}
        // Buttons have the spinner's blue in the light theme: on many phones it would vanish on LOGIN.
        style={theme === 'light' && [styles.plate, { backgroundColor: colorPalette.BG_COLOR }]}
      />
    </View>
  );
}

/** Milliseconds. Within that, what comes next is answer enough. */
const LONG_WAIT = 1000;

/** Part of every spinner that the client has to wait for: a screen reader says so if it takes long. */
export function LoadingWord({ text = 'Loading' }: { text?: string }): null {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), LONG_WAIT);
    return () => clearTimeout(timer);
  }, []);
  useSpoken(isLong ? text : undefined, 'status');
  return null;
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  plate: { padding: 8, borderRadius: 26 },
});
