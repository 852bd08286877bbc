import { Circle, Path, Rect } from 'react-native-svg';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { Canvas, type Drawing, type DrawingProps } from './drawing';

/** Drawn for 120 points and more: fine lines, soft fills of the same colour. */
const Illustration = ({ grid = [120, 120], ...props }: React.ComponentProps<typeof Canvas>) => (
  <Canvas {...props} grid={grid} strokeWidth={3} />
);

const soft = (color: string) => ({ fill: color, fillOpacity: 0.14 });

const Sparkles = ({ at }: { at: string }) => <Path d={at} strokeOpacity={0.6} />;

export const EmptyList: Drawing = (props) => (
  <Illustration {...props}>
    <Rect x={30} y={24} width={60} height={76} rx={9} {...soft(props.color)} />
    <Rect x={47} y={17} width={26} height={14} rx={6} fill={props.color} />
    <Path d="M44 50h3M57 50h20M44 64h3M57 64h20M44 78h3M57 78h10" />
    <Sparkles at="M15 41v10M10 46h10M105 74v8M101 78h8" />
  </Illustration>
);

export const EmptySearch: Drawing = (props) => (
  <Illustration {...props}>
    <Circle cx={54} cy={52} r={32} {...soft(props.color)} />
    <Path d="m37 60 11-11 9 8 14-15M63 42h8v8" />
    <Path d="m78 76 23 23" strokeWidth={8} />
    <Sparkles at="M100 24v10M95 29h10M18 90v8M14 94h8" />
  </Illustration>
);

export const EmptyBasket: Drawing = (props) => (
  <Illustration {...props}>
    <Path d="m42 50 14-26M78 50 64 24" />
    <Path d="M24 50h72l-7 41a9 9 0 0 1-9 7H40a9 9 0 0 1-9-7z" {...soft(props.color)} />
    <Path d="M18 50h84M46 64l2 20M60 64v20M74 64l-2 20" />
    <Sparkles at="M98 20v10M93 25h10M18 28v8M14 32h8" />
  </Illustration>
);

/** A phone that only its owner opens. */
export function DeviceLock(props: DrawingProps) {
  const { colorPalette } = useTheme();
  return (
    <Illustration {...props} grid={[200, 150]}>
      <Circle cx={100} cy={75} r={70} {...soft(props.color)} stroke="none" />
      <Rect x={64} y={10} width={72} height={130} rx={13} fill={props.color} fillOpacity={0.1} />
      <Path d="M92 20h16M90 130h20" />
      <Path
        d="M100 45c9 6 17 8 25 8v20c0 15-10 25-25 31-15-6-25-16-25-31V53c8 0 16-2 25-8z"
        fill={props.color}
      />
      <Path d="m90 74 7 8 14-16" stroke={colorPalette.BG_COLOR} strokeWidth={4.5} />
      <Sparkles at="M32 43v10M27 48h10M170 92v10M165 97h10M162 44a4 4 0 1 0 8 0a4 4 0 1 0-8 0M32 104a4 4 0 1 0 8 0a4 4 0 1 0-8 0" />
    </Illustration>
  );
}
