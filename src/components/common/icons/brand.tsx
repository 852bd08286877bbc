import { Path, Rect } from 'react-native-svg';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { Canvas, type Drawing, type DrawingProps } from './drawing';

/** Letters on a baseline of 20 with an x-height of 10: path from its left edge, and its width. */
const LETTERS: Record<string, readonly [path: (x: number) => string, width: number]> = {
  D: [(x) => `M${x} 5v15h5a7.5 7.5 0 0 0 0-15z`, 12.5],
  r: [(x) => `M${x} 10v10M${x} 14.5a4.5 4.5 0 0 1 4.5-4.5`, 4.5],
  e: [(x) => `M${x} 15h10a5 5 0 1 0-1.6 3.7`, 10],
  l: [(x) => `M${x} 4v16`, 0],
  m: [(x) => `M${x} 20V10M${x} 14a4 4 0 0 1 8 0v6M${x + 8} 14a4 4 0 0 1 8 0v6`, 16],
  Q: [(x) => `M${x} 12.5a7.5 7.5 0 1 0 15 0a7.5 7.5 0 1 0-15 0M${x + 10} 15.5l5 5`, 15],
  u: [(x) => `M${x} 10v5.5a4.5 4.5 0 0 0 9 0V10M${x + 9} 10v10`, 9],
  o: [(x) => `M${x} 15a5 5 0 1 0 10 0a5 5 0 1 0-10 0`, 10],
  x: [(x) => `M${x} 10l8.5 10M${x + 8.5} 10l-8.5 10`, 8.5],
  n: [(x) => `M${x} 20V10M${x} 14.5a4.5 4.5 0 0 1 9 0V20`, 9],
};
const SPACING = 4;

function write(word: string, start: number) {
  let x = start;
  let path = '';
  for (const letter of word) {
    const [draw, width] = LETTERS[letter] ?? [() => '', 0];
    path += draw(x);
    x += width + SPACING;
  }
  return { path, end: x };
}

const FIRST = write('Drelm', 37);
const SECOND = write('Quoxlen', FIRST.end + 4);
const WIDTH = SECOND.end;

interface LogoProps extends DrawingProps {
  tile: string;
  sign: string;
  words: string;
}

/** A price that leaves its ring, and the name. */
const Logo = ({ tile, sign, words, ...props }: LogoProps) => (
  <Canvas {...props} grid={[WIDTH, 26]} strokeWidth={2.3}>
    <Rect x={0} y={0} width={26} height={26} rx={7} fill={tile} stroke="none" />
    <Path d="M15.4 6.4a7 7 0 1 0 4.4 5.4" stroke={sign} />
    <Path d="m9.2 15.4 3-3.4 2.4 2.2 5.8-7.4" stroke={sign} />
    <Path d={FIRST.path} stroke={words} />
    <Path d={SECOND.path} stroke={words} strokeWidth={1.5} />
  </Canvas>
);

export const ThemedLogo: Drawing = (props) => {
  const { colorPalette } = useTheme();
  return (
    <Logo {...props} tile={colorPalette.LOGIN_BTN_BLUE} sign="#FFFFFF" words={colorPalette.HEADER_TEXT} />
  );
};

/** Stands on the splash background, which is the same in both themes. */
export const SplashLogo: Drawing = (props) => (
  <Logo {...props} tile="#FFFFFF" sign="#075FD6" words="#FFFFFF" />
);
