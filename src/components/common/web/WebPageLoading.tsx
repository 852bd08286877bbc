import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

/** Lies over a web page until it has loaded, in the colour of the screen or sheet around it. */
export function WebPageLoading({ inSheet }: { inSheet?: boolean }) {
  const { colorPalette: c } = useTheme();
  return (
    <View style={[styles.cover, { backgroundColor: inSheet ? c.POPUP_BG_COLOR : c.BG_COLOR }]}>
      <ActivityIndicator accessibilityLabel="Loading" size="large" color={c.INDICATOR} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
