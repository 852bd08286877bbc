import { useCallback, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import type { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import type { EdisApproval } from '@/services/orders/edisCalls';
import { authStatus, storeEdisData } from '@/store/edisStore';
import { rootStore } from '@/store/rootStore';

type EdisRoute = typeof SCREEN_ID.EDIS_WEB | typeof SCREEN_ID.EDIS_AUTH_BASKET_ORDER;

/**
 * Returns the function that opens the depository's page, for these sales or for all holdings. The result only goes to
 * the screen that opened it. Failures are shown here.
 */
export function useEdis(
  route: EdisRoute,
  onAuthorised: () => void,
  onFailed?: () => void,
): (sales: EdisApproval[] | 'all') => void {
  const { showToastMessage } = useScreen();
  const latest = useLatest({ onAuthorised, onFailed });
  const opened = useRef(false);
  useWhileFocused(
    useCallback(() => {
      if (!opened.current) return;
      opened.current = false;
      if (rootStore.getState().edisStore.authStatus) {
        rootStore.dispatch(authStatus(false));
        latest.current.onAuthorised();
      } else {
        showToastMessage('Transaction Failed. Please try again.', TOAST_MSG_MODES.ERROR);
        latest.current.onFailed?.();
      }
    }, [showToastMessage]),
  );
  return useCallback(
    (sales) => {
      rootStore.dispatch(sales === 'all' ? storeEdisData(true, []) : storeEdisData(false, sales));
      opened.current = true;
      goTo(route);
    },
    [route],
  );
}
