import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SideChip } from '@/components/common/trading/OrderChips';
import { OrderLines } from '@/components/common/trading/OrderLines';
import { SignedText } from '@/components/common/values/SignedText';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import type { BasketSymbol } from '../basketRecords';

export function SymbolCard({ item }: { item: BasketSymbol }) {
  const { symObj, productType } = item;
  return (
    <OrderLines
      symObj={symObj}
      chips={<SideChip side={item.orderAction} />}
      tags={[symObj.exch, productType === 'CARRYFORWARD' ? 'C.FWD' : productType, item.orderType]}
      figures={{
        time: item.dispOrderTime,
        quantity: figures`Qty. ${item.orderQty}`,
        price: item.price,
        ltp: item.ltp,
        change: <SignedText value={item.change} text={figures`(${item.changePercent}%)`} />,
      }}
    />
  );
}

/** Shown below a sale that must be authorised before the basket can be executed. */
export function EdisNotice({ onDelete, onAuthorize }: { onDelete: () => void; onAuthorize: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.notice}>
      <View style={styles.warning}>
        <Picture name="Warn" size={16} />
        <Text role="alert" style={styles.warningText}>
          EDIs authorization required
        </Text>
      </View>
      <View style={styles.links}>
        <Touchable style={styles.link} onPress={onDelete}>
          <Text style={styles.delete}>Delete Scrip</Text>
        </Touchable>
        <Touchable style={styles.link} onPress={onAuthorize}>
          <Text style={styles.authorize}>Authorize</Text>
        </Touchable>
      </View>
    </View>
  );
}

/** The sheet of a tapped item. */
export function ItemSheet(props: { item: BasketSymbol; onClone: () => void; onModify: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.column}>
      <SymbolCard item={props.item} />
      <View style={styles.buttons}>
        <Button outlined label="CLONE" style={styles.button} onPress={props.onClone} />
        <Button label="MODIFY" style={styles.button} onPress={props.onModify} />
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  notice: { paddingHorizontal: '5%' },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: `${c.DULL_RED}66`,
  },
  warningText: { ...TYPE.small, color: c.HEADER_TEXT },
  links: { flexDirection: 'row', justifyContent: 'flex-end', gap: 24 },
  link: { height: 48, justifyContent: 'center' },
  delete: { ...TYPE.smallStrong, color: c.RED_TEXT },
  authorize: { ...TYPE.smallStrong, color: c.INDICATOR },
  column: { width: '90%', alignSelf: 'center', gap: 16, paddingTop: 8, paddingBottom: 20 },
  buttons: {
    flexDirection: 'row',
    gap: 16,
    paddingTop: 16,
    borderTopWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  button: { flex: 1 },
}));
