import { useEffect } from 'react';
import type { KeptReply } from '@/services/api/KeptReply';
import type { Loaded } from '@/services/api/loaded';
import { useServerData } from './useServerData';

/**
 * What a list can be filtered and sorted by. The rows don't wait for it, so that the client can act on them without. After
 * a failure it is asked for once more, and again with each load of the rows but a poll.
 */
export function useOffered<Value>(
  reply: KeptReply<Value>,
  { pending }: Pick<Loaded<unknown>, 'pending'>,
): Value | undefined {
  const { data, state, refresh } = useServerData({
    load: ({ kept }) => kept(reply),
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: () => {},
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each load of the rows
  useEffect(() => {
    if (state === 'failed') refresh();
  }, [state, pending, refresh]);
  return data;
}
