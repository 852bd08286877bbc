import { ActivityIndicator, type RefreshControlProps, View } from 'react-native';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Touchable } from './Touchable';

/** A browser has no pull: a button at the foot of the list does the same. Rows have their figures at the sides. */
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
    position: 'absolute',
    alignSelf: 'center',
    bottom: 8,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: 1,
    borderColor: c.SEPERATOR_LINE,
    backgroundColor: c.POPUP_BG_COLOR,
  },
  icon: { color: c.INDICATOR },
}));
