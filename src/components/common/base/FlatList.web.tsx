import { ActivityIndicator, FlatList as NativeFlatList, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import type { ListProps } from './FlatList';
import { Touchable } from './Touchable';

export type { FlatListRef, ListProps } from './FlatList';

/** A browser has no pull: a button at the foot of the list does the same. Rows have their figures at the sides. */
export function FlatList<Row>({ ref, onRefresh, refreshing = false, ...props }: ListProps<Row>) {
  const styles = useStyles(sheet);
  const list = (
    <NativeFlatList
      ref={ref}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      {...props}
    />
  );
  if (!onRefresh) return list;
  return (
    <View style={StyleSheet.flatten([{ flex: 1 }, props.style])}>
      {list}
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
