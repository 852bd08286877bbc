import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';

export interface DrawingProps {
  width: number;
  height: number;
  color: string;
  strokeWidth: number;
  style?: StyleProp<ViewStyle>;
}

/** What the icon set's own icons and ours have in common. */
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

/** Large icons get finer lines, or they would look heavier than the text beside them. */
export const strokeFor = (size: number) => (size > 40 ? 1.4 : 1.8);
