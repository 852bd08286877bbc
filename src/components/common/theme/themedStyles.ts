import { StyleSheet } from 'react-native';
import { COLORS, type Palette } from '@/constants/colors';
import { type ThemeName, useTheme } from './ThemeContext';

type ThemedStyles<Styles> = (theme: ThemeName) => Styles;

/**
 * Styles that follow the theme, built once for each theme when first drawn:
 *
 *   const styles = useStyles(sheet);
 *   const sheet = themedStyles((c) => ({ title: { color: c.HEADER_TEXT } }));
 */
export function themedStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  build: (colors: Palette) => Styles & StyleSheet.NamedStyles<Styles>,
): ThemedStyles<Styles> {
  const built: Partial<Record<ThemeName, Styles>> = {};
  return (theme) => {
    built[theme] ??= StyleSheet.create(build(theme === 'dark' ? COLORS.DARK : COLORS.LIGHT));
    return built[theme];
  };
}

export function useStyles<Styles>(sheet: ThemedStyles<Styles>): Styles {
  return sheet(useTheme().theme);
}
