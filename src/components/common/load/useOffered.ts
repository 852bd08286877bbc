import { useEffect } from 'react';
import type { KeptReply } from '@/services/api/KeptReply';
import type { Loaded } from '@/services/api/loaded';
import { useServerData } from './useServerData';

/**
 * What a list can be filtered and sorted by. The rows don't wait for it, so that the client can act on them without. As
 * long as it is missing, whoever pulls the rows or tries again asks for it, too.
 */
export function useOffered<Value>(
  reply: KeptReply<Value>,
  { pending }: Pick<Loaded<unknown>, 'pending'>,
): Value | undefined {
  const { data, state, refresh, reload } = useServerData({
    load: ({ kept }) => kept(reply),
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: () => {},
  });
  const isAsked = pending === 'pull' || pending === 'retry';
  const isMissing = data === undefined;
  useEffect(() => {
    if (isAsked && isMissing) reload();
  }, [isAsked, isMissing, reload]);
  // One lost answer is made up for at once. This leaves the state as it is, so there is no third try.
  useEffect(() => {
    if (state === 'failed' && !isAsked) refresh();
  }, [state, isAsked, refresh]);
  return data;
}
