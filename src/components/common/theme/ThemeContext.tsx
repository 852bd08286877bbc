import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { useWindowDimensions } from 'react-native';
import { COLORS, type Palette } from '@/constants/colors';
import { LOCAL_STORE } from '@/constants/localStore';
import { getSync, storeSync } from '@/platform/syncStorage';
import { paintSystemBars } from '@/platform/systemBars';

export type ThemeName = 'light' | 'dark';

interface Theme {
  theme: ThemeName;
  colorPalette: Palette;
  /** The window's shorter side, which text sizes follow. Turning the phone doesn't change it. */
  shortSide: number;
  /** Changes and remembers the theme; `onApplied` runs once the new colours are on screen. */
  toggleTheme: (theme: ThemeName, onApplied?: () => void) => void;
}

const ThemeContext = createContext<Theme>({
  theme: 'light',
  colorPalette: COLORS.LIGHT,
  shortSide: 0,
  toggleTheme: () => {},
});

export const useTheme = () => useContext(ThemeContext);

/** Read synchronously before the first render, so that the dark theme doesn't flash white. */
const storedTheme = (): ThemeName => (getSync(LOCAL_STORE.APP_COLOR_THEME) === 'dark' ? 'dark' : 'light');

export function ThemeContextProvider({ children }: { children: ReactNode }) {
  const [theme, setTheme] = useState(storedTheme);
  const { width, height } = useWindowDimensions();
  const shortSide = Math.min(width, height);
  const applied = useRef<(() => void) | undefined>(undefined);
  const colorPalette = theme === 'dark' ? COLORS.DARK : COLORS.LIGHT;

  useEffect(() => {
    paintSystemBars(theme);
    applied.current?.();
    applied.current = undefined;
  }, [theme]);

  const toggleTheme = useCallback((next: ThemeName, onApplied?: () => void) => {
    applied.current = onApplied;
    storeSync(LOCAL_STORE.APP_COLOR_THEME, next);
    setTheme(next);
  }, []);

  const value = useMemo(
    () => ({ theme, colorPalette, shortSide, toggleTheme }),
    [theme, colorPalette, shortSide, toggleTheme],
  );
  return <ThemeContext value={value}>{children}</ThemeContext>;
}

/** For a page that is dark in both themes. */
export function AlwaysDark({ children }: { children: ReactNode }) {
  const outer = useTheme();
  const value = useMemo<Theme>(() => ({ ...outer, theme: 'dark', colorPalette: COLORS.DARK }), [outer]);
  return <ThemeContext value={value}>{children}</ThemeContext>;
}
