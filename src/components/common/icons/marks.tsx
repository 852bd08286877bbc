import { Circle, Path, Rect } from 'react-native-svg';
import { Canvas, type Drawing, outline, Stamp } from './drawing';

const LETTERS = {
  B: 'M9.3 7.4v9.2h3.5a2.5 2.5 0 0 0 0-5H9.3M9.3 7.4h2.9a2.1 2.1 0 0 1 0 4.2',
  S: 'M14.7 9.3c-.4-1.2-1.4-1.9-2.7-1.9-1.6 0-2.7.9-2.7 2.2 0 3.1 5.5 1.7 5.5 4.8 0 1.3-1.2 2.2-2.8 2.2-1.4 0-2.5-.7-2.9-1.9',
};

export const letterInCircle = (letter: keyof typeof LETTERS) =>
  outline(`M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0${LETTERS[letter]}`);

export const letterOnTile =
  (letter: keyof typeof LETTERS): Drawing =>
  (props) => (
    <Stamp {...props} sign={LETTERS[letter]}>
      <Rect x={2} y={2} width={20} height={20} rx={5} />
    </Stamp>
  );

export const TickedBox: Drawing = (props) => (
  <Stamp {...props} sign="m7.5 12.3 3 3 6-6.3">
    <Rect x={2.5} y={2.5} width={19} height={19} rx={4} />
  </Stamp>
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

export const PhoneOnItsSide = outline(
  'M4 5h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2M18 12h.01',
);

export const comparison = (sign: '>' | '<', orEqual: boolean) =>
  outline(`${sign === '>' ? 'm8 5 8 5.5-8 5.5' : 'm16 5-8 5.5 8 5.5'}${orEqual ? 'M8 20h8' : ''}`);

/** Two sides of an order book. */
export const Depth = outline('M10 6H3M10 12H5.5M10 18H8M14 6h2M14 12h4.5M14 18h7');
