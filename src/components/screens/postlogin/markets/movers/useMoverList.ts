import { useRef, useState } from 'react';
import { useServerList } from '@/components/common/list/useServerList';
import type { Load } from '@/components/common/load/DataLoader';
import { getItem, storeItem } from '@/platform/storage';
import { firstMissing } from '@/services/api/replyShape';
import type { SegmentMover } from './moverCalls';
import { type Choosing, readChoice, rowsOf } from './moverChoices';

/** A list of market movers with the client's filter, which is stored until the next login. */
export function useMoverList<Choice>(mover: SegmentMover, choosing: Choosing<Choice>) {
  const [choice, setChoice] = useState<Choice>();
  const current = useRef(choice);
  const take = (next: Choice) => {
    current.current = next;
    setChoice(next);
    return next;
  };

  const findChoice = async ({ ask, reason }: Load) => {
    if (current.current && (reason === 'pull' || reason === 'update')) return current.current;
    const found = readChoice(await getItem(mover.storageKey), choosing) ?? (await choosing.firstChoice(ask));
    if (!found || firstMissing(found, choosing.needs))
      throw new Error('The filter list offers no choice of movers');
    return take(found);
  };

  const list = useServerList({
    async load(load) {
      const chosen = await findChoice(load);
      const reply = await load.ask(mover.all, mover.body(choosing.query(chosen)));
      // The rows stay if the next filter fails to load, so they have their own exchange.
      return { ...reply, exchange: choosing.quotedOn(chosen) };
    },
    rows: (reply) => rowsOf(reply, mover.nested),
  });

  const choose = (next: Choice) => {
    void storeItem(mover.storageKey, JSON.stringify(take(next)));
    list.update();
  };
  return { list, choice, choose };
}

export type LoadedMovers = ReturnType<typeof useMoverList>['list'];
