import { useEffect } from 'react';
import type { KeptReply } from '@/services/api/KeptReply';
import type { Loaded } from '@/services/api/loaded';
import { useServerData } from './useServerData';

/**
 * What a list can be filtered and sorted by. The rows don't wait for it, so that the client can act on them without. After
 * a failure it is asked for once more, and again with each load of the rows but a poll. Whoever pulls the rows or tries
 * again needn't wait for a lost answer, either.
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
  useEffect(() => {
    const isAsked = pending === 'pull' || pending === 'retry';
    if (state === 'failed' || (state === 'loading' && isAsked)) refresh();
  }, [state, pending, refresh]);
  return data;
}
