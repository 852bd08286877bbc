import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip } from '@/components/common/trading/OrderChips';
import { FittedText } from '@/components/common/values/FittedText';
import { Tag } from '@/components/common/values/Tag';
import { TYPE } from '@/utils/fonts';
import type { BasketSymbol } from '../basketRecords';

export function EditedItem({ item }: { item: BasketSymbol }) {
  const styles = useStyles(sheet);
  const { dispName, exch, symDetails2, compName } = item.symObj;
  return (
    <>
      <View style={styles.line}>
        <FittedText style={styles.name}>
          {dispName} <Text style={styles.detail}>{exch}</Text>
        </FittedText>
        <Text style={styles.price}>{item.ltp}</Text>
      </View>
      {symDetails2 !== compName && <Text style={styles.detail}>{symDetails2}</Text>}
      <Text style={styles.detail}>Qty: {item.orderQty}</Text>
      <View style={styles.line}>
        <SideChip side={item.orderAction} />
        <Tag text={item.productType} />
        <Tag text={item.orderType} />
      </View>
    </>
  );
}

const sheet = themedStyles((c) => ({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...TYPE.item, flex: 1, color: c.HEADER_TEXT },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  price: { ...TYPE.smallStrong, color: c.HEADER_TEXT },
}));
