import { useRef } from 'react';
import type { Load } from '@/components/common/load/DataLoader';
import { type DataOptions, type ServerData, useServerData } from '@/components/common/load/useServerData';

interface ChoiceOptions<Choice, Data>
  extends Pick<DataOptions<Data>, 'key' | 'paused' | 'reloadOn' | 'isEmpty' | 'clearOn' | 'onFailure'> {
  first: Choice;
  /** The choice is reset when the page loses focus. */
  forgets?: boolean;
  load: (load: Load, choice: Choice) => Promise<Data>;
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
  const { first, forgets, load, isEmpty, ...others } = options;
  const asked = useRef(first);
  const loaded = useServerData<{ choice: Choice; data: Data }>({
    ...others,
    // The figures must load even if the client opens another tab meanwhile.
    cancelOnBlur: false,
    load: async (calls) => {
      if (forgets && calls.reason === 'focus') asked.current = first;
      const choice = asked.current;
      return { choice, data: await load(calls, choice) };
    },
    isEmpty: ({ data }) => isEmpty?.(data) ?? false,
  });
  if (loaded.data && !loaded.pending) asked.current = loaded.data.choice;
  return {
    ...loaded,
    data: loaded.data?.data,
    choice: asked.current,
    choose: (choice) => {
      asked.current = choice;
      loaded.update();
    },
  };
}
