import type { StyleProp, ViewStyle } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { COLORS } from '@/constants/colors';
import { strokeFor } from './drawing';
import { GLYPHS, type IconName } from './glyphs';

interface IconProps {
  name: IconName;
  /** Side of the square box in which the drawing sits centred. */
  size?: number;
  /** The theme's text colour when left out. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** The size and colour of the icons in navigation headers. */
const HEADER_LOOK = { size: 25, color: COLORS.DARK.DARK_SILVER, style: { marginLeft: -8 } };
const OWN_LOOK: Partial<Record<IconName, Omit<IconProps, 'name'>>> = {
  ArrowBackNavigation: HEADER_LOOK,
  CloseBackNavigation: HEADER_LOOK,
};

export function Icon({ name, ...given }: IconProps) {
  const { colorPalette } = useTheme();
  const { size = 24, color = colorPalette.HEADER_TEXT, style } = { ...OWN_LOOK[name], ...given };
  const Drawing = GLYPHS[name];
  return <Drawing width={size} height={size} color={color} strokeWidth={strokeFor(size)} style={style} />;
}
