import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { Appearance, Platform } from 'react-native';
import { COLORS } from '@/constants/colors';

/** Both bars are transparent: sets the background behind them, and icons that contrast with it. */
export function paintSystemBars(theme: 'light' | 'dark'): void {
  // Otherwise the keyboard and the system's dialogs follow the phone's setting.
  Appearance.setColorScheme(theme);
  const signs = theme === 'light' ? 'dark' : 'light';
  StatusBar.setStyle(signs, true);
  if (Platform.OS === 'android') NavigationBar.setStyle(signs);
  setBackgroundColorAsync(theme === 'light' ? COLORS.LIGHT.BG_COLOR : COLORS.DARK.BG_COLOR).catch(() => {});
}
