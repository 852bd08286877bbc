import { type ReactNode, useRef, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

interface Tab {
  label: string;
  /** `shown` turns true once the panel has arrived: the moment to take the focus. */
  panel: (shown: boolean) => ReactNode;
}

interface TwoTabsProps {
  tabs: readonly [Tab, Tab];
  /** A press on either tab, the open one included. */
  onPress?: () => void;
}

const TAB_WIDTH = 140;
const SLIDE = 200;

/** Two tabs over panels that slide into each other's place. Both keep what is typed in them. */
export function TwoTabs({ tabs, onPress }: TwoTabsProps) {
  const styles = useStyles(sheet);
  const [chosen, setChosen] = useState(0);
  /** None while the panels move. */
  const [shown, setShown] = useState<number | undefined>(0);
  const position = useRef(new Animated.Value(0)).current;

  const choose = (index: number) => {
    onPress?.();
    if (index === chosen) return;
    setChosen(index);
    setShown(undefined);
    Animated.timing(position, {
      toValue: index,
      duration: SLIDE,
      easing: Easing.ease,
      useNativeDriver: false,
    }).start(({ finished }) => finished && setShown(index));
  };
  const between = (first: string, second: string) =>
    position.interpolate({ inputRange: [0, 1], outputRange: [first, second] });

  return (
    <>
      <View accessibilityRole="tablist" style={styles.row}>
        {tabs.map(({ label }, index) => (
          <Touchable
            key={label}
            accessibilityRole="tab"
            accessibilityState={{ selected: index === chosen }}
            style={styles.tab}
            onPress={() => choose(index)}
          >
            <Text numberOfLines={1} style={[styles.label, index === chosen && styles.chosen]}>
              {label}
            </Text>
          </Touchable>
        ))}
        <Animated.View style={[styles.highlight, { left: between('0%', '50%') }]} />
      </View>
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

const sheet = themedStyles((c) => ({
  row: {
    alignSelf: 'center',
    flexDirection: 'row',
    width: 2 * TAB_WIDTH,
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  tab: { width: TAB_WIDTH, height: 44, alignItems: 'center', justifyContent: 'center' },
  label: { ...TYPE.bodyStrong, color: c.FA_DESELECT },
  chosen: { color: c.FA_TXTSELECTED },
  highlight: {
    position: 'absolute',
    bottom: -1,
    width: TAB_WIDTH,
    height: 2,
    backgroundColor: c.TAB_INDICATOR,
  },
  panels: { flexDirection: 'row', marginTop: 24 },
  panel: { overflow: 'hidden' },
  hidden: { display: 'none' },
}));
