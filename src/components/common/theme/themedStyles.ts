import { StyleSheet } from 'react-native';
import { COLORS, type Palette } from '@/constants/colors';
import { type ThemeName, useTheme } from './ThemeContext';

/**
 * Styles that follow the theme: built once for each theme, when first drawn.
 *
 *   const useStyles = themedStyles((c) => ({ title: { color: c.HEADER_TEXT } }));
 */
export function themedStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  build: (colors: Palette) => Styles & StyleSheet.NamedStyles<Styles>,
): () => Styles {
  const built: Partial<Record<ThemeName, Styles>> = {};
  return function useStyles() {
    const { theme } = useTheme();
    built[theme] ??= StyleSheet.create(build(theme === 'dark' ? COLORS.DARK : COLORS.LIGHT));
    return built[theme];
  };
}
