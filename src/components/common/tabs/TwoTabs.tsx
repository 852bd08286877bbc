import { type ReactNode, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useEased } from '@/components/common/motion/useEased';
import { TabRow } from './TabRow';

interface Tab {
  label: string;
  /** `shown` becomes true when the animation has ended, and a field can be focused. */
  panel: (shown: boolean) => ReactNode;
}

interface TwoTabsProps {
  tabs: readonly [Tab, Tab];
  /** Also called for the open tab. */
  onPress?: () => void;
}

const SLIDE = 200;

/**
 * Inside a form: two tabs over panels, as high as their content, that slide into each other's place. Both keep what is
 * typed in them.
 */
export function TwoTabs({ tabs, onPress }: TwoTabsProps) {
  const [chosen, setChosen] = useState(0);
  /** Undefined during the animation. */
  const [shown, setShown] = useState<number | undefined>(0);
  const position = useEased(chosen, SLIDE, { easing: Easing.ease, onEnd: () => setShown(chosen) });

  const choose = (index: number) => {
    onPress?.();
    if (index === chosen) return;
    setChosen(index);
    setShown(undefined);
  };
  const between = (first: string, second: string) =>
    position.interpolate({ inputRange: [0, 1], outputRange: [first, second] });

  return (
    <>
      <TabRow
        fixed
        tabs={tabs.map(({ label }, index) => ({ key: String(index), label }))}
        chosen={String(chosen)}
        position={position}
        onChoose={(key) => choose(Number(key))}
      />
      <View style={styles.panels}>
        {tabs.map(({ label, panel }, index) => (
          <Animated.View
            key={label}
            style={[
              styles.panel,
              { width: index === 0 ? between('100%', '0%') : between('0%', '100%') },
              shown !== undefined && shown !== index && styles.hidden,
            ]}
          >
            {panel(shown === index)}
          </Animated.View>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  panels: { flexDirection: 'row', marginTop: 24 },
  panel: { overflow: 'hidden' },
  hidden: { display: 'none' },
});
