import { COLORS } from '@/constants/colors';

/** A browser paints its own bars in the page's colours. */
export function paintSystemBars(theme: 'light' | 'dark'): void {
  const { style } = document.documentElement;
  style.colorScheme = theme;
  style.backgroundColor = theme === 'light' ? COLORS.LIGHT.BG_COLOR : COLORS.DARK.BG_COLOR;
}
