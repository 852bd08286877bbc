import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormFooter } from '@/components/common/keyboard/Form';
import { ListStates } from '@/components/common/list/ListStates';
import { Loader } from '@/components/common/screen/Loader';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { MarginBar } from '@/components/common/trading/form/MarginBar';
import { OrderHeader } from '@/components/common/trading/form/OrderHeader';
import { SideButtons } from '@/components/common/trading/form/SideButtons';
import { StepperBar } from '@/components/common/trading/form/StepperBar';
import { useDepthSheet } from '@/components/common/trading/form/useDepthSheet';
import { useOrderDetails } from '@/components/common/trading/form/useOrderDetails';
import { useOrderForm } from '@/components/common/trading/form/useOrderForm';
import { OrderMsgScreen } from '@/components/common/trading/result/OrderMsgScreen';
import { SCREEN_ID } from '@/constants/screens';
import { dismissKeyboard } from '@/platform/keyboard';
import { phoneOS } from '@/platform/phoneOS';
import { NotSent } from '@/services/api/serverWrite';
import { goBack, goTo, openingKey, useParams } from '@/services/navigation';
import { openOrderBook } from '@/services/openOrderBook';
import { chooseTab, switchExchange } from '@/services/orders/formChoices';
import { orderpadDetails } from '@/services/orders/orderCalls';
import { cautionOf, offeredTabs } from '@/services/orders/orderForm';
import { marginQuery } from '@/services/orders/orderTicket';
import { detailsQuery, startForm } from '@/services/orders/startForm';
import type { OrderDraft } from '@/utils/orders';
import { OrderPage } from './OrderPage';
import { useLegRanges } from './useLegRanges';
import { usePlacement } from './usePlacement';
import { useSubject } from './useSubject';
import { useSubmitOrder } from './useSubmitOrder';

/** The form of an order, until the server has answered. */
function OrderPad({ draft }: { draft: OrderDraft }) {
  const { form, typing, focused, entry } = useOrderForm(() => startForm(draft));
  const { authorised } = useParams<typeof SCREEN_ID.ORDERPAD>();
  const details = useOrderDetails(entry, async ({ ask, reason }) => {
    // An authorised sale is confirmed at once.
    const known = reason === 'focus' && authorised && form.details;
    return known || ask(orderpadDetails, detailsQuery(draft));
  });
  const subject = useSubject(draft, entry);
  const ranges = useLegRanges(form, typing, entry);
  const placement = usePlacement(entry, subject);
  /** Old details may be wrong about when the order goes out. Only to close a position can the client go on with them. */
  const renew = async () => {
    const newest = !details.stale || details.newest();
    await subject.renew();
    if (draft.mode !== 'squareOff' && !(await newest)) throw new NotSent('notRead');
    return true;
  };
  const isKnown = !details.stale && !subject.seen();
  const { submit, reading, refused } = useSubmitOrder(
    entry,
    isKnown ? undefined : renew,
    ranges,
    placement.begin,
  );
  const openDepth = useDepthSheet(entry);
  // The live prices so far are those of the old exchange.
  const chooseExchange = useCallback(
    (exch: string) => {
      dismissKeyboard();
      entry.choose((now) => switchExchange(now, exch, {}));
    },
    [entry],
  );
  const exchanges = useMemo(() => form.details?.associateExch?.slice(0, 2), [form.details]);
  const [footerHeight, setFooterHeight] = useState(0);

  const tabs = offeredTabs(form);
  const failed = details.state === 'failed';
  return (
    <>
      <OrderHeader
        symbol={form.symbol}
        exchanges={exchanges}
        caution={cautionOf(form)}
        onExchange={chooseExchange}
        onDepth={openDepth}
      />
      <View style={styles.body}>
        {tabs.length === 0 && <ListStates list={details} empty={null} />}
        <TopTabs
          key={[form.symbol.exch, ...tabs].join()}
          slides={phoneOS === 'ios'}
          tabs={tabs.map((tab) => ({
            key: tab,
            label: tab,
            page: (
              <OrderPage
                tab={tab}
                form={form}
                entry={entry}
                refused={refused}
                footerHeight={footerHeight}
                onLeavePrice={ranges.renew}
              />
            ),
          }))}
          chosen={form.tab}
          onChoose={(tab) => entry.choose((now, quote) => chooseTab(now, tab, quote))}
        />
        {reading && <Loader />}
      </View>
      <FormFooter onHeight={setFooterHeight}>
        <StepperBar entry={entry} focused={focused} onDepth={openDepth} />
        {form.details?.showOrderMargin === 'true' && <MarginBar query={marginQuery(form)} typing={typing} />}
        <SideButtons
          form={form}
          entry={entry}
          disabled={
            reading ||
            placement.busy ||
            placement.outcome !== undefined ||
            (!failed && (tabs.length === 0 || details.pending === 'query'))
          }
          onPress={tabs.length === 0 ? details.reload : submit}
        />
      </FormFooter>
      <OrderMsgScreen
        outcome={placement.outcome}
        navigateOrderStatus={openOrderBook}
        navigateNewTrade={() => goTo(SCREEN_ID.WATCHLIST)}
      />
    </>
  );
}

function OrderPadRoute() {
  const { draft } = useParams<typeof SCREEN_ID.ORDERPAD>();
  useBackKey(goBack);
  return <OrderPad key={openingKey(draft)} draft={draft} />;
}

export const OrderPadScreen = screen(OrderPadRoute);

const styles = StyleSheet.create({ body: { flex: 1 } });
