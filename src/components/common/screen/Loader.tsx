import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

/** Fills its parent and blocks all touches, so that nothing is sent twice. */
export function Loader({ opaque }: { opaque?: boolean }) {
  const { theme, colorPalette } = useTheme();
  return (
    <View style={[styles.cover, opaque && { backgroundColor: colorPalette.BG_COLOR }]}>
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

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  plate: { padding: 8, borderRadius: 26 },
});
