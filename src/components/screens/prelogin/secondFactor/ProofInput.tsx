/*
 * Runs one text field by the rules in its `proof`, which decide what can be typed, what counts as
 * an error and whether a full entry sends itself. Valid text leaves through `endSubmit`, and
 * messages go to the parent, which displays them.
 */
import { useEffect, useRef, useState } from 'react';
import type { TextInputRef } from '@/components/common/base/TextInput';
import { AnimatedTextInput } from '@/components/common/input/AnimatedTextInput';
import { logAnalyticsEvent } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import { PROOF_LENGTH, type Proof } from './proofs';

interface ProofInputProps {
  proof: Proof;
  /** Focuses the field when this becomes true. */
  shown: boolean;
  endSubmit: (text: string) => void;
  setErrorMessage: (message: string) => void;
}

/** A text field for a PAN or a mobile number. */
export function ProofInput({ proof, shown, endSubmit, setErrorMessage }: ProofInputProps) {
  // These are taken out so that only props meant for the input remain in `keyboard`, which is
  // spread onto it.
  const { canBeTyped, error, sendsItself, submitted, ...keyboard } = proof;
  const [text, setText] = useState('');
  const [wrong, setWrong] = useState(false);
  const input = useRef<TextInputRef>(null);
  useEffect(() => {
    if (shown) input.current?.focus();
  }, [shown]);

  const submit = (finished: string) => {
    // No message means that the text is valid, and an earlier message is then cleared.
    const message = error(finished);
    setWrong(message !== undefined);
    setErrorMessage(message ?? '');
    if (message) return;
    dismissKeyboard();
    logAnalyticsEvent(submitted);
    endSubmit(finished);
  };
  const type = (typed: string) => {
    // Refused text isn't stored, so the field keeps its previous value.
    if (!canBeTyped(typed)) return;
    setText(typed);
    setWrong(false);
    setErrorMessage('');
    // `text` still has the old value in this render, so the new one is passed on directly.
    if (sendsItself && typed.length === PROOF_LENGTH) submit(typed);
  };

  return (
    <AnimatedTextInput
      ref={input}
      {...keyboard}
      accessibilityLabel={proof.placeholder}
      value={text}
      onChangeText={type}
      errorFlag={wrong}
      maxLength={PROOF_LENGTH}
      returnKeyType="done"
      onFocus={() => setWrong(false)}
      onSubmitEditing={() => submit(text)}
    />
  );
}
