import { useState } from 'react';
import { type DataOptions, type ServerData, useServerData } from '@/components/common/load/useServerData';
import { useOnBlur } from '@/components/common/screen/useOnBlur';

interface ChoiceOptions<Choice, Data>
  extends Pick<DataOptions<Data, Choice>, 'load' | 'reloadOn' | 'isEmpty' | 'clearOn' | 'onFailure'> {
  first: Choice;
  /** The choice is reset when the page loses focus. */
  forgets?: boolean;
}

export interface ChoiceData<Choice, Data> extends Omit<ServerData<Data>, 'replace' | 'loadMore'> {
  choice: Choice;
  choose: (choice: Choice) => void;
}

/**
 * Figures that depend on a switch. The switch changes at once, and the old figures stay until the new ones have loaded.
 * If that fails, the switch goes back to the old ones. "No data" clears the figures.
 */
export function useChoiceData<Choice, Data>(options: ChoiceOptions<Choice, Data>): ChoiceData<Choice, Data> {
  const { first, forgets, ...others } = options;
  const [choice, setChoice] = useState(first);
  useOnBlur(() => forgets && setChoice(first));
  const loaded = useServerData({
    ...others,
    query: choice,
    goBack: setChoice,
    // The figures must load even if the client opens another tab meanwhile.
    cancelOnBlur: false,
  });
  const choose = (next: Choice) => (next === choice ? loaded.update() : setChoice(next));
  return { ...loaded, choice, choose };
}
