import { type ReactNode, useId } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop, Svg } from 'react-native-svg';
import { useTheme } from '@/components/common/theme/ThemeContext';

interface SceneProps {
  /** The accent colour of the theme. */
  accent: string;
  /** A name for the gradient that no other drawing on the page has. */
  id: string;
}

const Splash = ({ id }: SceneProps) => (
  <>
    <Defs>
      <LinearGradient id={id} x1="0" y1="0" x2="0.4" y2="1">
        <Stop offset="0" stopColor="#0B6FE8" />
        <Stop offset="1" stopColor="#06306F" />
      </LinearGradient>
    </Defs>
    <Rect width={390} height={844} fill={`url(#${id})`} />
    <G fill="#FFFFFF" fillOpacity={0.05}>
      <Circle cx={350} cy={90} r={210} />
      <Circle cx={350} cy={90} r={130} />
    </G>
    <Path d="M0 730 60 690l55 24 70-78 58 34 62-70 85-42v286H0z" fill="#FFFFFF" fillOpacity={0.05} />
    <Path
      d="M0 730 60 690l55 24 70-78 58 34 62-70 85-42"
      fill="none"
      stroke="#FFFFFF"
      strokeOpacity={0.25}
      strokeWidth={2}
    />
  </>
);

const Funds = ({ accent, id }: SceneProps) => (
  <>
    <Defs>
      <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor={accent} stopOpacity={0.22} />
        <Stop offset="1" stopColor={accent} stopOpacity={0.06} />
      </LinearGradient>
    </Defs>
    <Path d="M0 0h390v400q-195 60-390 0z" fill={`url(#${id})`} />
    <G fill={accent} fillOpacity={0.06}>
      <Circle cx={370} cy={40} r={150} />
      <Circle cx={20} cy={330} r={90} />
    </G>
  </>
);

const STRIPES = Array.from({ length: 60 }, (_, i) => `M${i * 14 - 420} 420l420-420`).join('');

const Stripes = ({ accent }: SceneProps) => (
  <Path d={STRIPES} stroke={accent} strokeOpacity={0.2} strokeWidth={4} />
);

const SCENES = { DrelmSplashBg: Splash, Funds_Bg1: Funds, Lines: Stripes };

interface BackdropProps {
  name: keyof typeof SCENES;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A picture that fills its box, behind the children. */
export function Backdrop({ name, style, children }: BackdropProps) {
  const { colorPalette } = useTheme();
  const id = useId();
  const Scene = SCENES[name];
  return (
    <View style={[styles.box, style]}>
      <Svg
        aria-hidden
        style={styles.scene}
        width="100%"
        height="100%"
        viewBox="0 0 390 844"
        preserveAspectRatio="xMidYMin slice"
      >
        <Scene accent={colorPalette.TAB_INDICATOR} id={id} />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // In a browser a plain drawing among the children would otherwise lie under the scene.
  scene: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
