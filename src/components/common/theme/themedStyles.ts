import { StyleSheet } from 'react-native';
import { COLORS, type Palette } from '@/constants/colors';
import { type ThemeName, useTheme } from './ThemeContext';

type ThemedStyles<Styles> = (theme: ThemeName, shortSide: number) => Styles;

/**
 * Styles that follow the theme and the phone's size, built when first drawn in them:
 *
 *   const styles = useStyles(sheet);
 *   const sheet = themedStyles((c) => ({ title: { ...TYPE.heading, color: c.HEADER_TEXT } }));
 */
export function themedStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  build: (colors: Palette) => Styles & StyleSheet.NamedStyles<Styles>,
): ThemedStyles<Styles> {
  let built: Partial<Record<ThemeName, Styles>> = {};
  let builtFor = 0;
  return (theme, shortSide) => {
    if (shortSide !== builtFor) built = {};
    builtFor = shortSide;
    built[theme] ??= StyleSheet.create(build(theme === 'dark' ? COLORS.DARK : COLORS.LIGHT));
    return built[theme];
  };
}

export function useStyles<Styles>(sheet: ThemedStyles<Styles>): Styles {
  const { theme, shortSide } = useTheme();
  return sheet(theme, shortSide);
}
