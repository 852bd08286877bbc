import { useServerData } from '@/components/common/load/useServerData';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import type { Load } from '@/services/api/DataLoader';
import { AFTER_ABSENCE } from '@/services/api/Visits';
import { goBack } from '@/services/navigation';
import { applyDetails } from '@/services/orders/formChoices';
import { offeredTabs } from '@/services/orders/orderForm';
import type { OrderPadDetailsReply } from '@/services/orders/orderRecords';
import { useDay } from './useDay';
import type { OrderEntry } from './useOrderForm';

/** Loads what the exchanges allow into the form. If the server allows no order, shows why and closes the form. */
export function useOrderDetails(entry: OrderEntry, load: (load: Load) => Promise<OrderPadDetailsReply>) {
  const { showAlertBox } = useScreen();
  const { closePopUp } = useSheet();
  return useServerData({
    // Whether this is an after-market order depends on the day.
    query: useDay(),
    load: async (loading) => {
      const details = await load(loading);
      if (
        details.orderAllowed !== 'false' &&
        offeredTabs(applyDetails(entry.current(), details, {})).length === 0
      )
        throw new Error('The details offer no kind of order');
      return details;
    },
    reloadOn: AFTER_ABSENCE,
    emptyInfoIDs: [],
    onData: (details) => {
      // A confirmation of an after-market order is wrong once the market has opened, and the other way round.
      const known = entry.current().details;
      if (known && known.isAMO !== details.isAMO) closePopUp();
      if (details.orderAllowed !== 'false') entry.take((form, quote) => applyDetails(form, details, quote));
      else
        showAlertBox({ text: details.reason, button: 'OK', cancel: '', dismissable: false, onPress: goBack });
    },
  });
}
