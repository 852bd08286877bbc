import type { Load } from '@/components/common/load/DataLoader';
import { useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import { goBack } from '@/services/navigation';
import { applyDetails } from '@/services/orders/formChoices';
import { offeredTabs } from '@/services/orders/orderForm';
import type { OrderPadDetailsReply } from '@/services/orders/orderRecords';
import { useDay } from './useDay';
import type { OrderEntry } from './useOrderForm';

/** Loads what the exchanges allow into the form. If the server allows no order, shows why and closes the form. */
export function useOrderDetails(entry: OrderEntry, load: (load: Load) => Promise<OrderPadDetailsReply>) {
  const { showAlertBox } = useScreen();
  return useServerData({
    // Whether this is an after-market order depends on the day.
    key: String(useDay()),
    load: async (loading) => {
      const details = await load(loading);
      if (
        details.orderAllowed !== 'false' &&
        offeredTabs(applyDetails(entry.current(), details, {})).length === 0
      )
        throw new Error('The details offer no kind of order');
      return details;
    },
    reloadOn: ['online'],
    emptyInfoIDs: [],
    // The client can go on with a filled form, whatever the failure.
    keepData: 'despiteFailure',
    onData: (details) => {
      if (details.orderAllowed !== 'false') entry.take((form, quote) => applyDetails(form, details, quote));
      else
        showAlertBox({ text: details.reason, button: 'OK', cancel: '', dismissable: false, onPress: goBack });
    },
  });
}
