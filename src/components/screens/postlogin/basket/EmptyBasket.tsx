import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Icon } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';

export function EmptyBasket({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.view}>
      <Icon name="Add" size={72} color={styles.icon.color} />
      <Text style={styles.title}>Empty Basket</Text>
      <Touchable style={styles.link} onPress={onPress}>
        <Text style={styles.linkText}>Add symbols to your basket</Text>
      </Touchable>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  icon: { color: c.EMPTY_ICON_COLOR },
  title: { ...TYPE.heading, marginTop: 12, color: c.HEADER_TEXT },
  link: { height: 44, justifyContent: 'center' },
  linkText: { ...TYPE.item, color: c.INDICATOR },
}));
