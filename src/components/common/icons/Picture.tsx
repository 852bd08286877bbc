import type { StyleProp, ViewStyle } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { strokeFor } from './drawing';
import { PICTURES, type PictureName } from './pictures';

interface PictureProps {
  name: PictureName;
  size?: number;
  width?: number;
  height?: number;
  /** Instead of the picture's own colour in the current theme. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function Picture({ name, size = 24, width = size, height = size, color, style }: PictureProps) {
  const { colorPalette } = useTheme();
  const [Drawing, ownColor] = PICTURES[name];
  return (
    <Drawing
      width={width}
      height={height}
      color={color ?? colorPalette[ownColor]}
      strokeWidth={strokeFor(Math.min(width, height))}
      style={style}
    />
  );
}
