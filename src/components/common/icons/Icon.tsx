import type { StyleProp, ViewStyle } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { strokeFor } from './drawing';
import { GLYPHS, type GlyphName } from './glyphs';

interface IconProps {
  name: GlyphName;
  /** Side of the square box in which the drawing sits centred. */
  size?: number;
  /** The theme's text colour when left out. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function Icon({ name, size = 24, color, style }: IconProps) {
  const { colorPalette } = useTheme();
  const Drawing = GLYPHS[name];
  return (
    <Drawing
      width={size}
      height={size}
      color={color ?? colorPalette.HEADER_TEXT}
      strokeWidth={strokeFor(size)}
      style={style}
    />
  );
}
