import { useState } from 'react';
import { useServerList } from '@/components/common/list/useServerList';
import { sameValue } from '@/components/common/live/sameValue';
import { getItem, storeItem } from '@/platform/storage';
import type { Calls } from '@/services/api/CallGroup';
import { firstMissing } from '@/services/api/replyShape';
import type { SegmentMover } from './moverCalls';
import { type Choosing, readChoice, rowsOf } from './moverChoices';

/** A list of market movers with the client's filter, which is stored until the next login. */
export function useMoverList<Choice>(mover: SegmentMover, choosing: Choosing<Choice>) {
  const [picked, setPicked] = useState<Choice>();
  /** Outlasts a reply without rows, so that the client can choose something else. */
  const [found, setFound] = useState<Choice>();
  /** The market's time at the last reply with movers. A choice without any is refused, which tells no time. */
  const [date, setDate] = useState<string>();
  const keep = (choice: Choice) => void storeItem(mover.storageKey, JSON.stringify(choice));
  const choose = (choice: Choice) => {
    keep(choice);
    // The same one again asks for the newest rows.
    if (sameValue(choice, picked ?? found)) list.update();
    else setPicked(choice);
  };

  const findChoice = async (calls: Calls) => {
    const choice =
      readChoice(await getItem(mover.storageKey), choosing) ?? (await choosing.firstChoice(calls));
    if (!choice || firstMissing(choice, choosing.needs))
      throw new Error('The filter list offers no choice of movers');
    setFound(choice);
    return choice;
  };

  const list = useServerList({
    query: picked,
    goBack: (before) => {
      setPicked(before);
      if (list.reply) keep(list.reply.choice);
    },
    async load(calls, wanted) {
      const choice = wanted ?? (await findChoice(calls));
      const reply = await calls.ask(mover.all, mover.body(choosing.query(choice)));
      return { ...reply, choice, exchange: choosing.quotedOn(choice) };
    },
    rows: (reply) => rowsOf(reply, mover.nested),
    onReply: (reply) => setDate(reply.date),
  });
  return { list, date, choice: picked ?? found, choose };
}

export type LoadedMovers = ReturnType<typeof useMoverList>['list'];
