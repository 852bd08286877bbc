import { useState } from 'react';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { VALIDATIONS } from '@/constants/validations';
import { dismissKeyboard } from '@/platform/keyboard';

/** Filters the list. Ignores characters that no symbol has. */
export function AlertSearchBar({ text, onChange }: { text: string; onChange: (text: string) => void }) {
  const [searching, setSearching] = useState(false);
  const type = (typed: string) => {
    const next = typed.trimStart();
    if (next === '' || VALIDATIONS.SEARCH.test(next)) onChange(next);
  };
  const cancel = () => {
    dismissKeyboard();
    setSearching(false);
    onChange('');
  };
  return (
    <SymbolSearchBar
      inPage
      autoFocus={false}
      placeholder="Search alert"
      text={text}
      onChangeText={type}
      onFocus={() => setSearching(true)}
      onClear={cancel}
      action={searching ? { label: 'Cancel', onPress: cancel } : undefined}
    />
  );
}
