import { useEffect } from 'react';
import type { KeptReply } from '@/services/api/KeptReply';
import type { Loaded } from '@/services/api/loaded';
import { useKept } from './useKept';
import { useServerData } from './useServerData';

/**
 * What a list can be filtered and sorted by. The rows don't wait for it, so that the client can act on them without. As
 * long as it is missing, whoever pulls the list or tries again asks for it, too.
 */
export function useOffered<Value>(
  reply: KeptReply<Value>,
  { pending }: Pick<Loaded<unknown>, 'pending'>,
): Value | undefined {
  const offered = useKept(reply);
  const { refresh } = useServerData({
    load: ({ kept }) => kept(reply),
    reloadOn: [],
    emptyInfoIDs: [],
    onFailure: () => {},
  });
  const isMissed = offered === undefined && (pending === 'pull' || pending === 'retry');
  useEffect(() => {
    if (isMissed) refresh();
  }, [isMissed, refresh]);
  return offered;
}
