import type { RecentSymbols } from '@/services/recentSymbols';
import { recentSearchUpdate } from '@/store/actionStore';

/** The recent searches for alerts. */
export const ALERT_RECENTS: RecentSymbols = {
  read: ({ actionStore }) => actionStore.recentSearchAlert,
  update: recentSearchUpdate,
  field: 'RECENT_SYMBOLS_ALERT',
};
