import { ActivityIndicator, type RefreshControlProps, View } from 'react-native';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Touchable } from './Touchable';

export const REFRESH_STRIP_HEIGHT = 36;

/** Browsers have no pull to refresh: a button under the list does the same. */
export function RefreshControl({ refreshing, onRefresh, children }: RefreshControlProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.list}>
      {children}
      <Touchable
        accessibilityLabel="Refresh"
        disabled={refreshing}
        style={styles.refresh}
        onPress={onRefresh}
      >
        {refreshing ? (
          <ActivityIndicator accessibilityLabel="Refreshing" size="small" color={styles.icon.color} />
        ) : (
          <Icon name="Refresh" size={18} color={styles.icon.color} />
        )}
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  list: { flex: 1 },
  refresh: {
    height: REFRESH_STRIP_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: c.HORIZONTAL_LINE,
  },
  icon: { color: c.INDICATOR },
}));
