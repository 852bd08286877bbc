import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { Form } from '@/components/common/keyboard/Form';
import { ListStates } from '@/components/common/list/ListStates';
import { screen } from '@/components/common/screen/screen';
import { useWrite } from '@/components/common/screen/useWrite';
import { useSheet } from '@/components/common/sheet/useSheet';
import { Caution } from '@/components/common/trading/Caution';
import { MainFields, PriceField } from '@/components/common/trading/form/MainFields';
import { MarginBar } from '@/components/common/trading/form/MarginBar';
import { OrderHeader } from '@/components/common/trading/form/OrderHeader';
import { ProductTypes } from '@/components/common/trading/form/ProductTypes';
import { SideButtons } from '@/components/common/trading/form/SideButtons';
import { StepperBar } from '@/components/common/trading/form/StepperBar';
import { useDepthSheet } from '@/components/common/trading/form/useDepthSheet';
import { useOrderDetails } from '@/components/common/trading/form/useOrderDetails';
import { useOrderForm } from '@/components/common/trading/form/useOrderForm';
import { SCREEN_ID } from '@/constants/screens';
import { dismissKeyboard } from '@/platform/keyboard';
import { goTo, openingKey, useParams } from '@/services/navigation';
import { switchExchange } from '@/services/orders/formChoices';
import { orderpadExchDetails } from '@/services/orders/orderCalls';
import { isValid, validateOrder } from '@/services/orders/orderChecks';
import { cautionOf, offeredTabs } from '@/services/orders/orderForm';
import { marginQuery } from '@/services/orders/orderTicket';
import { startItemForm } from '@/services/orders/startForm';
import type { RouteParams } from '@/services/routes';
import { changedItems } from '../basketItems';
import { withAdded, withReplaced } from '../basketRules';
import { ADD_ITEM, CHANGE_ITEMS } from '../basketWrites';

/** The form of a basket item. No order is placed here. */
function StockInfo({ basket, subject }: RouteParams[typeof SCREEN_ID.BASKET_STOCK_INFO]) {
  const { openPopUp } = useSheet();
  const changes = 'item' in subject;
  const { form, typing, focused, entry } = useOrderForm(() =>
    changes ? startItemForm(subject.item.symObj, subject.item) : startItemForm(subject.symbol, subject.side),
  );
  const details = useOrderDetails(entry, ({ ask }) =>
    ask(orderpadExchDetails, { symObj: entry.current().symbol, isBasketOrder: 'false' }),
  );
  const openDepth = useDepthSheet(entry);
  const chooseExchange = useCallback(
    (exch: string) => entry.choose((now) => switchExchange(now, exch, {})),
    [entry],
  );
  const { send } = useWrite(changes ? CHANGE_ITEMS : ADD_ITEM);

  const save = () => {
    entry.choose(validateOrder);
    const checked = entry.current();
    if (!isValid(checked)) return;
    const showBasket = () => goTo(SCREEN_ID.BASKET, { basket });
    const change = changes ? withReplaced(subject, checked) : withAdded(checked);
    send(changedItems(basket.basketId, change), {
      onDone: showBasket,
      onFailure: ({ kind }) => kind === 'unknown' && showBasket(),
    });
  };
  const submit = () => {
    dismissKeyboard();
    const cautionMsg = cautionOf(entry.current());
    if (cautionMsg === undefined) return save();
    const onPressProceed = (): void => caution.closeThen(save);
    const caution = openPopUp(Caution, { cautionMsg, onPressProceed }, { label: 'Caution' });
  };

  // The checks need lot, tick and product types, which come with the details.
  const ready = offeredTabs(form).includes('REGULAR');
  const fields = { form, entry };
  const footer = (
    <>
      <StepperBar entry={entry} focused={focused} onDepth={openDepth} />
      {form.details?.showOrderMargin === 'true' && (
        <MarginBar tellsFailure query={marginQuery(form)} typing={typing} />
      )}
      <SideButtons {...fields} disabled={!ready} onPress={submit} />
    </>
  );
  return (
    <>
      <OrderHeader
        symbol={form.symbol}
        exchanges={form.details?.isEquity === 'true' ? form.details.associateExch : undefined}
        caution={cautionOf(form)}
        onExchange={chooseExchange}
        onDepth={openDepth}
      />
      <Form footer={footer} contentContainerStyle={styles.page}>
        {ready ? (
          <>
            <MainFields {...fields}>
              <PriceField {...fields} />
            </MainFields>
            <ProductTypes {...fields} tab="REGULAR" />
          </>
        ) : (
          <ListStates list={details} empty={null} />
        )}
      </Form>
    </>
  );
}

function StockInfoRoute() {
  const { basket, subject } = useParams<typeof SCREEN_ID.BASKET_STOCK_INFO>();
  return <StockInfo key={openingKey(subject)} basket={basket} subject={subject} />;
}

export const StockInfoScreen = screen(StockInfoRoute);

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: 12, paddingVertical: 16, paddingHorizontal: 20 },
});
