import { type ComponentType, createElement } from 'react';
import { View } from 'react-native';
import { AlertBell } from '@/components/common/header/AlertBell';
import { TabHeader } from '@/components/common/header/TabHeader';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { useTabParam } from '@/components/common/tabs/useTabParam';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SCREEN_ID } from '@/constants/screens';
import { useAppSelector } from '@/store/rootStore';
import { OrderRoute } from './OrderRoute';

const { ORDERS_BASE, REGULAR_ORDERS, BASKET_ORDER, ESIP } = SCREEN_ID;

/**
 * The pages of other features. As with screens, each is behind a function, so that it loads when it is first opened.
 */
export interface OrderPages {
  basket: () => ComponentType;
  sips: () => ComponentType;
}

function OrderBookBase({ basket, sips }: OrderPages) {
  const styles = useStyles(sheet);
  const showBasketTab = useAppSelector((state) => state.loginStore.showBasketTab);
  const showEsipTab = useAppSelector((state) => state.loginStore.showEsipTab);
  const choice = useTabParam(ORDERS_BASE, 'page', REGULAR_ORDERS);
  const tabs = [
    { key: REGULAR_ORDERS, label: 'Regular', page: <OrderRoute /> },
    ...(showBasketTab ? [{ key: BASKET_ORDER, label: 'Basket', page: createElement(basket()) }] : []),
    ...(showEsipTab ? [{ key: ESIP, label: 'SIPs', page: createElement(sips()) }] : []),
  ];
  return (
    <View style={styles.screen}>
      <TabHeader title="Orders">
        <AlertBell screenName={SCREEN_ID.ORDERS} />
      </TabHeader>
      {/* The other two pages need sideways swipes for their own tabs. */}
      <TopTabs fixed slides {...choice} tabs={tabs} swipes={choice.chosen === BASKET_ORDER} />
    </View>
  );
}

export const OrderBookBaseScreen = screen(OrderBookBase);

const sheet = themedStyles((c) => ({ screen: { flex: 1, backgroundColor: c.BG_COLOR } }));
