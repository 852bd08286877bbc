import { DrawerActions, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

interface TabHeaderProps {
  title: string;
  /** The buttons at the right end. */
  children?: ReactNode;
}

/** The header of a bottom tab: the menu button and the tab's name. */
export function TabHeader({ title, children }: TabHeaderProps) {
  const styles = useStyles(sheet);
  const { top } = useSafeAreaInsets();
  const navigation = useNavigation();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <Touchable
        accessibilityLabel="Menu"
        style={styles.button}
        onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
      >
        <Icon name="Menu" size={22} />
      </Touchable>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: '3%', backgroundColor: c.HEADER },
  button: { width: 44, height: 44, marginVertical: 6, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, marginLeft: 4, ...TYPE.pageTitle, color: c.HEADER_TEXT },
}));
