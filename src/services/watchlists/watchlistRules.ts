import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { ALERT_MESSAGES } from '@/constants/messages';
import { VALIDATIONS } from '@/constants/validations';
import { NotSent } from '@/services/api/serverWrite';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { configNumber } from '@/utils/appConfig';
import { byInstrument } from '@/utils/rowKeys';
import type { SymbolRecord } from '@/utils/symbols';
import { withEdits } from '@/utils/withEdits';

// What may be done to watchlists. The refusals are texts for the client.

/** Undefined when the broker sets no limit. */
export function maxSymbolCount(): number | undefined {
  return configNumber(CONFIG_MESSAGES_KEY.MAX_SYMBOLS_COUNT, undefined);
}

export function holdsSymbol(symbols: readonly SymbolRecord[], symbol: SymbolRecord): boolean {
  return symbols.some((each) => byInstrument(each) === byInstrument(symbol));
}

/** Why a symbol can't be added: a message, or undefined if it can. A list that is being created has no group yet. */
export function whyNotAdd(
  symbols: readonly SymbolRecord[],
  symbol: SymbolRecord,
  group?: WatchlistGroup,
): string | undefined {
  if (group && !group.isModifiable) {
    return group.preDefined ? ALERT_MESSAGES.ADD_PREDEFINED_WATCHLIST : ALERT_MESSAGES.ADD_DEFAULT_WATCHLIST;
  }
  if (holdsSymbol(symbols, symbol)) return ALERT_MESSAGES.SYMBOL_ALREADY_EXISTS;
  return whyFull(symbols);
}

function whyFull(symbols: readonly SymbolRecord[]): string | undefined {
  const limit = maxSymbolCount();
  if (limit !== undefined && symbols.length >= limit) {
    return `Maximum ${limit} symbols can be allowed to add in a group`;
  }
  return undefined;
}

function whyNotRemove(group: WatchlistGroup): string | undefined {
  if (group.isModifiable) return undefined;
  return group.preDefined
    ? ALERT_MESSAGES.DELETE_PREDEFINED_WATCHLIST
    : ALERT_MESSAGES.DELETE_DEFAULT_WATCHLIST;
}

/** For a button that adds a symbol, or removes it if the list has it. */
export function whyNotToggle(
  symbols: readonly SymbolRecord[],
  symbol: SymbolRecord,
  group?: WatchlistGroup,
): string | undefined {
  if (!holdsSymbol(symbols, symbol)) return whyNotAdd(symbols, symbol, group);
  return group && whyNotRemove(group);
}

/** Adds a symbol for a write. Throws `NotSent` if the newest copy of the list doesn't allow it. */
export function withSymbol(symbols: readonly SymbolRecord[], symbol: SymbolRecord): SymbolRecord[] {
  const refusal = whyFull(symbols) ?? whyNotAdd(symbols, symbol);
  if (refusal) throw new NotSent('changed', refusal);
  return [...symbols, symbol];
}

/** Applies the client's edits, from `before` to `after`, to the newest copy of the list. */
export const withSymbolEdits = (
  symbols: readonly SymbolRecord[],
  before: readonly SymbolRecord[],
  after: readonly SymbolRecord[],
): SymbolRecord[] => withEdits(symbols, before, after, byInstrument);

export function withoutSymbol(symbols: readonly SymbolRecord[], symbol: SymbolRecord): SymbolRecord[] {
  return symbols.filter((each) => byInstrument(each) !== byInstrument(symbol));
}

export function mayCreateWatchlist(userDefined: readonly WatchlistGroup[]): boolean {
  return userDefined.length < configNumber(CONFIG_MESSAGES_KEY.MAX_WATCHLIST_COUNT, Number.POSITIVE_INFINITY);
}

/** Whether the field accepts a text, which may still be incomplete. */
export function isNameText(text: string): boolean {
  return text === '' || VALIDATIONS.WATCHLIST_NAME.test(text);
}

/** The server keeps names in capitals. */
export function checkName(name: string, groups: readonly WatchlistGroup[]): 'free' | 'empty' | 'taken' {
  const wanted = name.trim().toUpperCase();
  if (!wanted) return 'empty';
  return groups.some(({ watchlistName }) => watchlistName.toUpperCase() === wanted) ? 'taken' : 'free';
}

/** As `checkName`, for a list that has a name already. */
export function checkNewName(
  name: string,
  group: WatchlistGroup,
  groups: readonly WatchlistGroup[],
): ReturnType<typeof checkName> | 'same' {
  const isSame = name.trim().toUpperCase() === group.watchlistName.toUpperCase();
  return isSame ? 'same' : checkName(name, groups);
}
