import { useState } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { ALERT_MESSAGES } from '@/constants/messages';
import { logAnalyticsEvent } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import { newName, renameList } from '@/services/watchlists/changeWatchlists';
import { checkNewName, isNameText } from '@/services/watchlists/watchlistRules';
import { useAppSelector } from '@/store/rootStore';
import type { WatchlistGroup } from '@/store/watchlistStore';

export interface Renaming {
  /** The list that is being renamed. */
  listKey: string | undefined;
  name: string;
  start(group: WatchlistGroup): void;
  change(text: string): void;
  save(group: WatchlistGroup): void;
  end(): void;
}

/** Renames watchlists, one at a time. */
export function useRenaming(): Renaming {
  const { showToastMessage } = useScreen();
  const rename = useWrite(renameList);
  const groups = useAppSelector((state) => state.watchlistStore.lists);
  const [edited, setEdited] = useState<{ listKey: string; name: string }>();
  const { listKey, name = '' } = edited ?? {};

  const end = () => {
    dismissKeyboard();
    setEdited(undefined);
  };
  const send = (group: WatchlistGroup) => {
    const watchlistNewName = name.trim();
    if (
      rename.send(newName(group, watchlistNewName), {
        name: group.watchlistName,
        onDone: end,
        onFailure: end,
      })
    )
      logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_RENAME, {
        watchlistOldName: group.watchlistName,
        watchlistNewName,
      });
  };

  return {
    listKey,
    name,
    start: ({ key, watchlistName }) => setEdited({ listKey: key, name: watchlistName }),
    change: (text) => {
      if (edited && isNameText(text)) setEdited({ ...edited, name: text });
    },
    save: (group) => {
      const verdict = checkNewName(name, group, groups);
      if (verdict === 'free') send(group);
      else if (verdict === 'empty') showToastMessage(ALERT_MESSAGES.RENAME_EMPTY);
      else end();
      if (verdict === 'taken') showToastMessage(ALERT_MESSAGES.WATCHLIST_EXISTS);
    },
    end,
  };
}
