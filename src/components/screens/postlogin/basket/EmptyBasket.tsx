import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { EmptyView } from '@/components/common/list/EmptyView';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';

export function EmptyBasket({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <EmptyView icon="Add" heading="Empty Basket">
      <Touchable style={styles.link} onPress={onPress}>
        <Text style={styles.linkText}>Add symbols to your basket</Text>
      </Touchable>
    </EmptyView>
  );
}

const sheet = themedStyles((c) => ({
  link: { height: 44, marginTop: -12, justifyContent: 'center' },
  linkText: { ...TYPE.item, color: c.INDICATOR },
}));
