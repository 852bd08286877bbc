import { View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { Picture } from '@/components/common/icons';
import { CREATE_BUTTON_ROOM, CreateButton } from '@/components/common/list/CreateButton';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { useServerList } from '@/components/common/list/useServerList';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ERROR_INFOID, TOAST_MSG_MODES } from '@/constants/codes';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { figures } from '@/utils/figures';
import { TYPE } from '@/utils/fonts';
import { listBaskets } from '../basketCalls';
import type { BasketRecord } from '../basketRecords';
import { whyNoMoreBaskets } from '../basketRules';
import { CreateBasket } from './CreateBasket';

/** The client's baskets, as a page of the orders tab. */
function BasketOrder() {
  const styles = useStyles(sheet);
  const { showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const list = useServerList({
    load: ({ ask }) => ask(listBaskets, {}),
    rows: ({ baskets }) => baskets,
    emptyInfoIDs: [ERROR_INFOID.ERROR_MSG],
    changedBy: 'baskets',
  });

  const create = () => {
    const refusal = whyNoMoreBaskets(list.rows);
    if (refusal) showToastMessage(refusal, TOAST_MSG_MODES.ERROR);
    else openPopUp(CreateBasket, { baskets: list.rows }, { label: 'Create New Basket' });
  };
  const empty = (
    <View style={styles.empty}>
      <Picture name="Basket_empty" size={120} />
      <Text style={styles.emptyText}>Basket Order is Empty</Text>
    </View>
  );
  return (
    <CurrentRows covered list={list}>
      <FlatList
        data={list.rows}
        keyExtractor={({ basketId }) => String(basketId)}
        renderItem={({ item }) => <BasketRow basket={item} />}
        ItemSeparatorComponent={RowLine}
        ListEmptyComponent={<ListStates list={list} empty={empty} />}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
        ListFooterComponent={CREATE_BUTTON_ROOM}
      />
      <CreateButton
        list={list}
        label="New Basket"
        firstLabel="CREATE BASKET"
        // The name of a new basket is compared with these rows.
        disabled={
          list.state === 'failed' || list.outdated || (list.pending !== undefined && !list.refreshing)
        }
        onPress={create}
      />
    </CurrentRows>
  );
}

function BasketRow({ basket }: { basket: BasketRecord }) {
  const styles = useStyles(sheet);
  return (
    <Touchable style={styles.row} onPress={() => goTo(SCREEN_ID.BASKET, { basket })}>
      <Text numberOfLines={1} style={styles.name}>
        {basket.basketName}
      </Text>
      <View style={styles.line}>
        <Text style={[styles.detail, styles.grown]}>Created on {basket.basketCreatedAt}</Text>
        <Text style={styles.detail}>{figures`${basket.noOfItems}  items`}</Text>
        <Picture name="GraterThanInactive" size={16} />
      </View>
    </Touchable>
  );
}

export const BasketOrderPage = screen(BasketOrder);

const sheet = themedStyles((c) => ({
  row: { gap: 6, paddingVertical: 16, paddingHorizontal: '5%' },
  name: { ...TYPE.item, color: c.HEADER_TEXT },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grown: { flex: 1 },
  detail: { ...TYPE.caption, color: c.SUB_TEXT },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  emptyText: { ...TYPE.small, color: c.SUB_TEXT },
}));
