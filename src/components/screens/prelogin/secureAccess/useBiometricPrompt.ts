import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { FINGERPRINT_MSG } from '@/constants/messages';
import {
  type BiometricResult,
  closeBiometricPrompt,
  deviceLockStatus,
  showBiometricPrompt,
} from '@/platform/biometric';

interface Prompt {
  offerMpin: boolean;
  onAsk: () => void;
  onResult: (result: BiometricResult) => void;
}

/**
 * Shows the biometric prompt when the screen gets focus, and each time the returned function is called. Ignores the
 * result if the screen was left.
 */
export function useBiometricPrompt(prompt: Prompt): () => void {
  const latest = useLatest(prompt);
  const visit = useRef<object | undefined>(undefined);

  const ask = useCallback(async () => {
    const asked = visit.current;
    latest.current.onAsk();
    let result = await deviceLockStatus();
    if (asked !== visit.current) return;
    if (result === FINGERPRINT_MSG.READY_FOR_FINGERPRINT_LISTENER)
      result = await showBiometricPrompt({ offerMpin: latest.current.offerMpin });
    if (asked === visit.current) latest.current.onResult(result);
  }, []);

  useFocusEffect(
    useCallback(() => {
      visit.current = {};
      void ask();
      return () => {
        visit.current = undefined;
        closeBiometricPrompt();
      };
    }, [ask]),
  );
  return ask;
}
