import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

/** Covers what it lies on and takes every touch, so that nothing is sent twice. */
export function Loader() {
  const { colorPalette } = useTheme();
  return (
    <View style={styles.cover}>
      <ActivityIndicator accessibilityLabel="Loading" size="large" color={colorPalette.INDICATOR} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
});
