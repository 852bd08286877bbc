import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSheet } from '@/components/common/sheet/useSheet';
import { LOCAL_STORE } from '@/constants/localStore';
import { storeItem } from '@/platform/storage';
import { getMarginReport, tradingBalance } from '@/services/accountCalls';
import { placeRequest } from '@/services/api/placeRequest';
import {
  followWaitingNotification,
  registerForPush,
  requestNotificationPermission,
} from '@/services/notifications/notifications';
import { updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { storeFundsBalance } from '@/store/fundsStore';
import { showRiskDisclosurePopUp } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { RiskDisclosure } from './RiskDisclosure';

/** The steps after a login that concern the whole app. */
export function useStartSteps(): void {
  const { openPopUp, closePopUp } = useSheet();
  const begin = useRef(() => {
    if (!rootStore.getState().loginStore.showRiskDiscPopUp) {
      followWaitingNotification();
      return;
    }
    const onProceed = () => {
      closePopUp();
      acceptRisk();
    };
    openPopUp(
      RiskDisclosure,
      { onProceed },
      { label: 'Risk disclosure', dismissable: false, staysOnBlur: true, maxHeight: '80%' },
    );
  });

  useEffect(() => {
    // From then on a tapped notification opens its screen at once. `begin` opens one that has waited, so it runs after.
    void storeItem(LOCAL_STORE.NOTIFICATION_LOGIN_STATUS, LOCAL_STORE.TRUE).then(begin.current);
    fetchBalance();
  }, []);
  useFocusEffect(preparePushMessages);
}

function acceptRisk(): void {
  rootStore.dispatch(showRiskDisclosurePopUp(false));
  void updateCurrentUser(() => ({ RISK_DISCLOSURE_POPUP_SHOWN: true }));
  void requestNotificationPermission();
  followWaitingNotification();
}

function preparePushMessages(): void {
  if (!rootStore.getState().loginStore.showRiskDiscPopUp) void requestNotificationPermission();
  void registerForPush();
}

/** For the screens that show the available funds. */
function fetchBalance(): void {
  placeRequest(
    getMarginReport,
    { fundType: 'Equity' },
    {
      onSuccess: ({ data }) => {
        const balance = tradingBalance(data.limits);
        if (balance !== undefined) rootStore.dispatch(storeFundsBalance(balance));
      },
      onFailure: ({ kind }) => kind !== 'canceled' && rootStore.dispatch(storeFundsBalance('')),
    },
  );
}
