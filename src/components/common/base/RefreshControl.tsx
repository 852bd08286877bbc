import { RefreshControl as NativeRefreshControl, type RefreshControlProps } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

/** Around what scrolls: pulling it down loads it again. */
export function RefreshControl(props: RefreshControlProps) {
  const { INDICATOR } = useTheme().colorPalette;
  return <NativeRefreshControl tintColor={INDICATOR} colors={[INDICATOR]} {...props} />;
}

/** A pull takes no room under the list. */
export const REFRESH_STRIP_HEIGHT = 0;
