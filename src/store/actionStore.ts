/*
 * Keeps the symbols last searched for alerts and drops them when a session ends, unlike the
 * searches for baskets and SIPs.
 */
import type { SymbolRecord } from '@/utils/symbols';
import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const alerts = makeSlice<{ recentSearchAlert: SymbolRecord[] }>({ recentSearchAlert: [] });

export const actionReducer = alerts.reducer;

alerts.resetsOn(SESSION_ENDS);

export const recentSearchUpdate = alerts.sets('recentSearchAlert', 'Alert Recent Search');
