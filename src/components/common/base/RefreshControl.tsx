import { RefreshControl as NativeRefreshControl, type RefreshControlProps } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

/** Pull to refresh, in the theme's colour. */
export function RefreshControl(props: RefreshControlProps) {
  const { INDICATOR } = useTheme().colorPalette;
  return <NativeRefreshControl tintColor={INDICATOR} colors={[INDICATOR]} {...props} />;
}

/** In the browser, a strip under the list holds a button instead. */
export const REFRESH_STRIP_HEIGHT = 0;
