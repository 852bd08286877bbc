import { Circle, Path, Rect } from 'react-native-svg';
import { Canvas, type Drawing, outline } from './drawing';

const TICK = 'm7.5 12.3 3 3 6-6.3';

const LETTERS = {
  B: 'M9.3 7.4v9.2h3.5a2.5 2.5 0 0 0 0-5H9.3M9.3 7.4h2.9a2.1 2.1 0 0 1 0 4.2',
  S: 'M14.7 9.3c-.4-1.2-1.4-1.9-2.7-1.9-1.6 0-2.7.9-2.7 2.2 0 3.1 5.5 1.7 5.5 4.8 0 1.3-1.2 2.2-2.8 2.2-1.4 0-2.5-.7-2.9-1.9',
};

export const letterInCircle = (letter: keyof typeof LETTERS) =>
  outline(`M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0${LETTERS[letter]}`);

export const letterOnTile =
  (letter: keyof typeof LETTERS): Drawing =>
  ({ color, ...props }) => (
    <Canvas {...props} color="#FFFFFF">
      <Rect x={2} y={2} width={20} height={20} rx={5} fill={color} stroke="none" />
      <Path d={LETTERS[letter]} />
    </Canvas>
  );

export const TickedBox: Drawing = ({ color, ...props }) => (
  <Canvas {...props} color="#FFFFFF">
    <Rect x={3} y={3} width={18} height={18} rx={4} fill={color} stroke="none" />
    <Path d={TICK} />
  </Canvas>
);

export const FilledDot: Drawing = (props) => (
  <Canvas {...props}>
    <Circle cx={12} cy={12} r={10} fill={props.color} />
  </Canvas>
);

export const ChosenRadio: Drawing = (props) => (
  <Canvas {...props}>
    <Circle cx={12} cy={12} r={9} />
    <Circle cx={12} cy={12} r={4.5} fill={props.color} stroke="none" />
  </Canvas>
);

const filled =
  (path: string): Drawing =>
  (props) => (
    <Canvas {...props}>
      <Path d={path} fill={props.color} />
    </Canvas>
  );

export const TriangleUp = filled('M12 8l7 8H5z');
export const CaretDown = filled('M8 10h8l-4 4.5z');

/** A phone lying on its side; filled while the screen is held that way. */
export const landscapePhone =
  (held: boolean): Drawing =>
  (props) => (
    <Canvas {...props}>
      <Rect x={2} y={6} width={20} height={12} rx={2.5} fill={props.color} fillOpacity={held ? 0.25 : 0} />
      <Path d="M18.5 10.5v3" />
    </Canvas>
  );

export const comparison = (sign: '>' | '<', orEqual: boolean) =>
  outline(`${sign === '>' ? 'm8 5 8 5.5-8 5.5' : 'm16 5-8 5.5 8 5.5'}${orEqual ? 'M8 20h8' : ''}`);

/** Two sides of an order book. */
export const Depth = outline('M10 6H3M10 12H5.5M10 18H8M14 6h2M14 12h4.5M14 18h7');
