import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { useWhileFocused } from '@/components/common/screen/focus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { LOCAL_STORE } from '@/constants/localStore';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import { getItem } from '@/platform/storage';
import { goTo } from '@/services/navigation';

const EVENTS = {
  [SCREEN_ID.WATCHLIST]: ANALYTICS_IDS.ALERT_WATCHLIST,
  [SCREEN_ID.MARKET]: ANALYTICS_IDS.ALERT_MARKET,
  [SCREEN_ID.ORDERS]: ANALYTICS_IDS.ALERT_ORDERBOOK,
  [SCREEN_ID.RESEARCH]: ANALYTICS_IDS.ALERT_RESEARCH,
};

interface AlertBellProps {
  /** The tab's name for the analytics event. Without it, none is sent. */
  screenName?: keyof typeof EVENTS;
  /** Shows a "new" mark until the alerts have been opened once on this phone. */
  marksNew?: boolean;
}

/** The button in a tab's header that opens the price alerts. */
export function AlertBell({ screenName, marksNew }: AlertBellProps) {
  const styles = useStyles(sheet);
  const [isNew, setIsNew] = useState(false);
  useWhileFocused(
    useCallback(() => {
      if (marksNew) void getItem(LOCAL_STORE.ALERT_ICON_SHOW).then((flag) => setIsNew(flag === 'true'));
    }, [marksNew]),
  );

  const open = () => {
    goTo(SCREEN_ID.ALERT_BASE);
    if (screenName) logAnalyticsEvent(EVENTS[screenName], { screenName });
  };
  return (
    <View>
      <Touchable accessibilityLabel="Alerts" style={styles.button} onPress={open}>
        <Icon name="AlertBell" size={22} color={styles.bell.color} />
      </Touchable>
      {isNew && <View role="img" accessibilityLabel="New" style={styles.dot} />}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  bell: { color: c.HEADER_TEXT },
  dot: {
    position: 'absolute',
    top: 10,
    right: 11,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: c.RED_TEXT,
    pointerEvents: 'none',
  },
}));
