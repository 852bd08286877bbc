import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSheet } from '@/components/common/sheet/useSheet';
import { LOCAL_STORE } from '@/constants/localStore';
import { storeItem } from '@/platform/storage';
import { failureOf } from '@/services/api/ask';
import { CallGroup } from '@/services/api/CallGroup';
import { MARGIN_LIMITS } from '@/services/marginLimits';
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
  new CallGroup().renewed(MARGIN_LIMITS).catch((error: unknown) => {
    // Another screen may have loaded them meanwhile.
    const isUnknown = MARGIN_LIMITS.getSnapshot() === undefined;
    if (isUnknown && failureOf(error).kind !== 'canceled') rootStore.dispatch(storeFundsBalance(''));
  });
}
