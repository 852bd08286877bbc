import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon, type IconName } from '@/components/common/icons';
import { useKeyboardDetails } from '@/components/common/keyboard/useKeyboardDetails';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { TYPE } from '@/utils/fonts';

const TABS: Record<string, { icon: IconName; label: string }> = {
  [SCREEN_ID.WATCHLIST]: { icon: 'WatchListIcon', label: 'WatchList' },
  [SCREEN_ID.MARKET]: { icon: 'MarketIcon', label: 'Markets' },
  [SCREEN_ID.ORDERS_BASE]: { icon: 'OrdersIcon', label: 'Orders' },
  [SCREEN_ID.PORTFOLIO_BASE]: { icon: 'PositionsIcon', label: 'Portfolio' },
  [SCREEN_ID.RESEARCH]: { icon: 'ResearchIcon', label: 'Research' },
};

/** Hidden while the keyboard is open, or while the focused tab hides it. */
export function TabBar({ state, navigation }: BottomTabBarProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { keyboardOpen } = useKeyboardDetails();
  const params = state.routes[state.index]?.params as { tabBarVisible?: boolean } | undefined;
  if (keyboardOpen || params?.tabBarVisible === false) {
    return <View style={[styles.safeArea, { height: bottom }]} />;
  }

  return (
    <View style={[styles.safeArea, { paddingBottom: bottom }]}>
      <View accessibilityRole="tablist" style={styles.bar}>
        {state.routes.map(({ key, name }, index) => {
          const tab = TABS[name];
          const color = index === state.index ? styles.active.color : styles.inactive.color;
          return (
            tab && (
              <Touchable
                key={key}
                accessibilityRole="tab"
                accessibilityState={{ selected: index === state.index }}
                activeOpacity={1}
                style={styles.tab}
                onPress={() => navigation.navigate(name)}
              >
                <Icon name={tab.icon} size={24} color={color} />
                <Text style={[styles.label, { color }]}>{tab.label}</Text>
              </Touchable>
            )
          );
        })}
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  safeArea: { backgroundColor: c.TAB_BACKGROUND_COLOR },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 65,
    paddingHorizontal: 12,
    paddingBottom: 6,
    borderTopWidth: 2,
    borderColor: c.TAB_TOP_COLOR,
  },
  tab: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center', gap: 4 },
  label: { ...TYPE.tag },
  active: { color: c.BOTTOM_ICON_ACTIVE },
  inactive: { color: c.BOTTOM_ICON_INACTIVE },
}));
