import { useRef, useState } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSubmission } from '@/components/common/screen/useSubmission';
import { useWrite } from '@/components/common/screen/useWrite';
import { SCREEN_ID } from '@/constants/screens';
import { failureOf } from '@/services/api/ask';
import { goTo } from '@/services/navigation';
import { createList } from '@/services/watchlists/changeWatchlists';
import { newestWatchlists } from '@/services/watchlists/loadWatchlists';
import { editedSymbols, saveSymbols } from '@/services/watchlists/saveSymbols';
import { ownLists } from '@/services/watchlists/watchlistModel';
import { rootStore } from '@/store/rootStore';
import { selectWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { compareSymbols, type SymbolRecord } from '@/utils/symbols';

/** Creates a watchlist on the server and opens it. */
export function useWatchlistCreation(onRefused: () => void) {
  const { onFailureResp } = useScreen();
  const { submit } = useSubmission();
  const creation = useWrite(createList);
  const saving = useWrite(saveSymbols);
  const [failed, setFailed] = useState(false);
  /** The symbols of the last try. If that got no answer, the list may exist: the next try looks for it first. */
  const sent = useRef<SymbolRecord[]>(undefined);

  const find = (name: string, then: (list: WatchlistGroup | undefined) => void) =>
    submit(({ done }) => {
      const found = done((lists: readonly WatchlistGroup[]) =>
        then(ownLists(lists).find(({ watchlistName }) => watchlistName.toUpperCase() === name.toUpperCase())),
      );
      const notRead = done((error: unknown) => {
        setFailed(true);
        onFailureResp(failureOf(error));
      });
      void newestWatchlists().then(found, notRead);
    });

  const make = (watchlistName: string, symbolList: SymbolRecord[]) =>
    creation.send(
      { watchlistName, symbolList },
      {
        shows: ['done'],
        onEnd: ({ kind }) => {
          if (kind === 'done' || kind === 'unknown') sent.current = symbolList;
        },
        onDone: () => find(watchlistName, open),
        onFailure: ({ infoID }) => {
          // "0": the call has worked, but the name was refused.
          if (infoID !== '0') setFailed(true);
          else {
            sent.current = undefined;
            onRefused();
          }
        },
      },
    );

  const create = (name: string, symbols: SymbolRecord[]) => {
    const held = sent.current;
    if (!held) make(name, symbols);
    else
      find(name, (list) => {
        if (!list) make(name, symbols);
        else if (compareSymbols(symbols, held)) open(list);
        else
          saving.send(editedSymbols(list, held, symbols), {
            name,
            shows: ['done'],
            onDone: () => open(list),
          });
      });
  };
  return { create, failed };
}

function open(list: WatchlistGroup | undefined): void {
  if (list) rootStore.dispatch(selectWatchlist(list.key));
  goTo(SCREEN_ID.WATCHLIST, { updatedWatchlist: true });
}
