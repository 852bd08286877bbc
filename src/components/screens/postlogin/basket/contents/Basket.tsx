import { View } from 'react-native';
import { Button } from '@/components/common/base/Button';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { SearchButton } from '@/components/common/input/SearchButton';
import { FormFooter } from '@/components/common/keyboard/Form';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { screen } from '@/components/common/screen/screen';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { goBack, goTo, useParams } from '@/services/navigation';
import { TYPE } from '@/utils/fonts';
import { changedItems } from '../basketItems';
import type { BasketParams, BasketSymbol } from '../basketRecords';
import {
  awaitsAuthorisation,
  type ChosenItem,
  chosenItem,
  mostItems,
  withClone,
  without,
} from '../basketRules';
import { CLONE_ITEM, REMOVE_ITEM } from '../basketWrites';
import { EmptyBasket } from '../EmptyBasket';
import { MsgScreen } from './MsgScreen';
import { EdisNotice, ItemSheet, SymbolCard } from './SymbolCard';
import { useBasketItems } from './useBasketItems';
import { useExecution } from './useExecution';

/** The prepared orders of a basket, and the button that places all of them. */
function Basket({ basketId, basketName, basketCreatedAt }: BasketParams) {
  const styles = useStyles(sheet);
  const { showToastMessage } = useScreen();
  const { openPopUp } = useSheet();
  const items = useBasketItems(basketId);
  const { execute, outcome, check, whyShut, allowCheck } = useExecution(basketId, items);
  const cloning = useWrite(CLONE_ITEM);
  const removal = useWrite(REMOVE_ITEM);

  const symbols = items.data?.basketSymbols ?? [];
  const basket = { basketId, basketCreatedAt, basketName: items.data?.basketName ?? basketName };
  const shut = !items.current || cloning.busy;
  const search = () => goTo(SCREEN_ID.BASKET_STOCKS_SEARCH, { basket });
  const edit = () => goTo(SCREEN_ID.BASKET_EDIT, { basket: { ...basket, symbols } });
  // On return the items are loaded again without their marks, and the client presses EXECUTE again.
  const authorise = ({ symObj, orderQty }: BasketSymbol) =>
    goTo(SCREEN_ID.EDIS_AUTH_BASKET_ORDER, { sales: [{ symObj, qty: orderQty }] });

  const clone = (chosen: ChosenItem) =>
    cloning.send(changedItems(basketId, withClone(chosen)), {
      shows: ['refused'],
      onFailure: ({ kind }) => {
        if (kind !== 'refused') return;
        showToastMessage(ALERT_MESSAGES.BASKET_CLONE_ERROR_MSG, TOAST_MSG_MODES.ERROR);
        items.update();
      },
    });
  const open = (chosen: ChosenItem) => {
    const onClone = (): void => itemSheet.closeThen(() => clone(chosen));
    const onModify = (): void =>
      itemSheet.closeThen(() => goTo(SCREEN_ID.BASKET_STOCK_INFO, { basket, subject: chosen }));
    const itemSheet = openPopUp(
      ItemSheet,
      { item: chosen.item, onModify, onClone },
      { label: 'Basket item' },
    );
  };

  const row = (item: BasketSymbol, index: number) => (
    <>
      <Touchable
        disabled={shut}
        style={styles.card}
        onPress={() => (item.symObj.symbolToken ? open(chosenItem(symbols, index)) : edit())}
        onLongPress={edit}
      >
        <SymbolCard item={item} />
      </Touchable>
      {!shut && awaitsAuthorisation(item, check) && (
        <EdisNotice
          onDelete={() =>
            removal.send(changedItems(basketId, without(chosenItem(symbols, index))), {
              onFailure: allowCheck,
            })
          }
          onAuthorize={() => authorise(item)}
        />
      )}
    </>
  );
  const count = [symbols.length, mostItems()].filter((part) => part !== undefined).join('/');
  return (
    <>
      <NavigationHeader
        title={basket.basketName}
        onLeave={goBack}
        action={{ label: 'Edit', onPress: edit, disabled: shut }}
      />
      <View style={styles.head}>
        <SearchButton placeholder="Add Stocks to Basket" disabled={shut} onPress={search} />
        <View style={styles.facts}>
          <Text style={styles.fact}>Created on {basketCreatedAt}</Text>
          {items.data && <Text style={styles.fact}>{`${count}  Items`}</Text>}
        </View>
      </View>
      <CurrentRows covered list={items}>
        <FlatList
          data={symbols}
          renderItem={({ item, index }) => row(item, index)}
          ItemSeparatorComponent={RowLine}
          ListEmptyComponent={<ListStates list={items} empty={!shut && <EmptyBasket onPress={search} />} />}
          refreshing={items.refreshing}
          onRefresh={items.refresh}
        />
      </CurrentRows>
      {symbols.length > 0 && (
        <FormFooter>
          <View style={styles.footer}>
            {whyShut && (
              <Text role="alert" style={styles.reason}>
                {whyShut}
              </Text>
            )}
            <Button
              decisive
              label="EXECUTE"
              disabled={shut || whyShut !== undefined || outcome !== undefined}
              onPress={execute}
            />
          </View>
        </FormFooter>
      )}
      <MsgScreen outcome={outcome} />
    </>
  );
}

function BasketRoute() {
  const { basket } = useParams<typeof SCREEN_ID.BASKET>();
  return <Basket key={basket.basketId} {...basket} />;
}

export const BasketScreen = screen(BasketRoute);

const sheet = themedStyles((c) => ({
  head: { gap: 12, paddingTop: 16, paddingBottom: 4, paddingHorizontal: '5%' },
  facts: { flexDirection: 'row', justifyContent: 'space-between' },
  fact: { ...TYPE.caption, color: c.SUB_TEXT },
  card: { paddingVertical: 14, paddingHorizontal: '5%' },
  reason: { ...TYPE.small, textAlign: 'center', color: c.RED_TEXT },
  footer: { gap: 8, paddingVertical: 12, paddingHorizontal: '5%' },
}));
