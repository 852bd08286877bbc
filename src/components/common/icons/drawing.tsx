import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { G, Path, Svg } from 'react-native-svg';
import { useTheme } from '@/components/common/theme/ThemeContext';

export interface DrawingProps {
  width: number;
  height: number;
  color: string;
  strokeWidth: number;
  style?: StyleProp<ViewStyle>;
}

/** The type of our own icons and of those of the icon set. */
export type Drawing = ComponentType<DrawingProps>;

interface CanvasProps extends DrawingProps {
  /** Width and height of the drawing's own grid; the icon set's is 24 by 24. */
  grid?: readonly [number, number];
  children: ReactNode;
}

/** Lines in `color` with round ends. Decorative: whatever can be pressed around it carries the name. */
export function Canvas({ grid = [24, 24], color, children, ...frame }: CanvasProps) {
  return (
    <Svg
      aria-hidden
      viewBox={`0 0 ${grid[0]} ${grid[1]}`}
      fill="none"
      stroke={color}
      strokeLinecap="round"
      strokeLinejoin="round"
      {...frame}
    >
      {children}
    </Svg>
  );
}

export const outline =
  (path: string): Drawing =>
  (props) => (
    <Canvas {...props}>
      <Path d={path} />
    </Canvas>
  );

interface StampProps extends DrawingProps {
  sign: string;
  children: ReactNode;
}

/** Filled shapes with a sign cut out of them: it has the colour of the page. */
export function Stamp({ sign, color, children, ...props }: StampProps) {
  const { colorPalette } = useTheme();
  return (
    <Canvas {...props} color={colorPalette.BG_COLOR}>
      <G fill={color} stroke="none">
        {children}
      </G>
      <Path d={sign} />
    </Canvas>
  );
}

/** On the grid of 24. Lines grow slower than their icon, or a large one would look too heavy. */
export const strokeFor = (size: number) => 1.75 * (24 / size) ** 0.35;
