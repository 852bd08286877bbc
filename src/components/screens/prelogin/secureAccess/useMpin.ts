import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useSheet } from '@/components/common/sheet/useSheet';
import type { MpinParams } from '@/services/routes';
import { DrelmSecureSheet } from './DrelmSecureSheet';
import { eraseDigit, isFull, type MpinEntry, startStep, typeDigit } from './mpinRules';
import { useMpinCalls } from './useMpinCalls';

/** Milliseconds for which the last dot is visible before the MPIN is sent. */
const LAST_DOT = 150;

/** The state of the MPIN screen. Four digits start the next step. */
export function useMpin(params: Partial<MpinParams>) {
  const firstStep = params.type === 'ENTER' ? 'Enter' : 'Create';
  const [entry, setEntry] = useState(() => startStep(firstStep));
  /** The message about the new MPIN is still open. */
  const [isCreated, setIsCreated] = useState(false);
  const { openPopUp } = useSheet();
  const { create, enter, formError, setFormError } = useMpinCalls(params, {
    onCreated: () => setIsCreated(true),
    onChange: () => setEntry(startStep('Create')),
    onBlocked: (remark) => {
      setFormError(remark);
      openPopUp(DrelmSecureSheet, {}, { label: 'Secure access', dismissable: false });
    },
    onRefused: () => setEntry(({ step, chosen }) => startStep(step, chosen)),
  });
  useFocusEffect(
    useCallback(() => {
      setEntry(startStep(firstStep));
      return () => setIsCreated(false);
    }, [firstStep]),
  );

  const finish = ({ step, digits, chosen }: MpinEntry) => {
    if (step === 'Enter') enter(digits);
    else if (step === 'Create') setEntry(startStep('Confirm', digits));
    else if (digits === chosen) create(digits);
    else {
      setFormError("MPIN didn't match");
      setEntry(startStep('Confirm', chosen));
    }
  };
  const latest = useLatest(finish);
  useEffect(() => {
    if (!isFull(entry)) return;
    const pause = setTimeout(() => latest.current(entry), LAST_DOT);
    return () => clearTimeout(pause);
  }, [entry]);

  return {
    entry,
    formError,
    isCreated,
    changePin: (digit: string) => {
      setFormError('');
      setEntry((typed) => typeDigit(typed, digit));
    },
    erasePin: () => setEntry(eraseDigit),
    startAgain: () => setEntry(startStep('Create')),
  };
}
