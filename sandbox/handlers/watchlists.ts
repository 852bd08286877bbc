/*
 * Serves the watchlists of a client, along with the search and the small charts that go with them.
 * The app names a list by ID, name and mark, and among finds it again from these three. Reading
 * also looks through the predefined lists, while changing, renaming and deleting look through the
 * client's own. Symbols from the app become instruments of the market before they are stored, and
 * turn back into records on the way out.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import {
  addWatchlist,
  MOST_SYMBOLS,
  MOST_WATCHLISTS,
  predefinedLists,
  type Watchlist,
  watchlistsOf,
} from '@sandbox/clients/watchlists';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { VALIDATIONS } from '@/constants/validations';
import { flagText } from '@/services/api/serverCall';
import {
  createWatchlistRequest,
  deleteWatchlistRequest,
  getInlineCharts,
  getSymbols,
  getWatchList,
  recentSearch,
  renameWatchlistRequest,
  searchSymbols,
  updateWatchlist,
  type WatchlistEntry,
} from '@/services/watchlists/watchlistCalls';
import type { SymbolRecord } from '@/utils/symbols';

const LONGEST_NAME = 15;
const MOST_MATCHES = 40;

export const watchlistAnswers = [
  answer(getWatchList).by((_data, { broker, client }) => ({
    watchlists: {
      userDefined: watchlistsOf(client, broker).map(entryOf),
      preDefined: predefinedLists(broker.market).map(entryOf),
    },
  })),

  answer(getSymbols).by((data, context) => {
    const { instruments } = find(data, context);
    // An empty list is answered as a refusal without data, not as an empty array.
    if (instruments.length === 0) refuse(ERROR_INFOID.NO_DATA, 'This watchlist is empty.');
    return { symbolList: instruments.map(symbolRecord) };
  }),

  answer(updateWatchlist).by((data, context) => {
    const list = findOwn(data, context);
    // Goes by the stored list's permission, not by anything in the request.
    if (!list.isModifiable) refuse(ERROR_INFOID.ERROR_MSG, `${list.name} cannot be changed.`);
    // The symbols sent replace the old content, so the app has to send the complete list. If there
    // are too many, tradedOf refuses before the assignment and the list stays as it was.
    list.instruments = tradedOf(data.symbolList, context.broker.market);
    return { reloadOnUpdate: flagText(context.client.kind === 'fewTabs') };
  }),

  answer(createWatchlistRequest).by(({ watchlistName, symbolList }, { broker, client }) => {
    const lists = watchlistsOf(client, broker);
    // Predefined lists don't count towards the limit, though their names are taken, as the next
    // check shows.
    if (lists.length >= MOST_WATCHLISTS)
      return refusedName('You already have as many watchlists as allowed.');
    const fault = nameFault(watchlistName, [...lists, ...predefinedLists(broker.market)]);
    if (fault) return refusedName(fault);
    // The symbols are resolved before addWatchlist runs, so a refusal there leaves no half-made
    // list behind.
    addWatchlist(lists, watchlistName.toUpperCase(), tradedOf(symbolList, broker.market));
    return { isValidWatchListName: 'true', msg: 'Watchlist created.' };
  }),

  answer(renameWatchlistRequest).by((data, context) => {
    const { broker, client } = context;
    const list = findOwn(data, context);
    if (!list.isRenameAllwd) return refusedName(`${list.name} cannot be renamed.`);
    // The list itself is left out, or keeping its name would be turned down as a duplicate.
    const others = watchlistsOf(client, broker).filter((each) => each !== list);
    const fault = nameFault(data.newWatchlistName, [...others, ...predefinedLists(broker.market)]);
    if (fault) return refusedName(fault);
    // Lists are found by name as well as ID, so from here on a call with the old name finds
    // nothing. The mark has no name in it and stays the same.
    list.name = data.newWatchlistName.toUpperCase();
    return { isValidWatchListName: 'true', msg: 'Watchlist renamed.' };
  }),

  answer(deleteWatchlistRequest).by((data, context) => {
    const list = findOwn(data, context);
    if (list.isDefault) refuse(ERROR_INFOID.ERROR_MSG, `${list.name} cannot be deleted.`);
    const lists = watchlistsOf(context.client, context.broker);
    // Works only while watchlistsOf gives the same array and objects at both calls. With copies,
    // indexOf would be -1 and splice would take out the last list.
    lists.splice(lists.indexOf(list), 1);
    return {};
  }),

  answer(searchSymbols).by(({ searchString }, { broker }) => {
    // Further matches are dropped without notice.
    const found = broker.market.search(searchString).slice(0, MOST_MATCHES);
    if (found.length === 0) refuse(ERROR_INFOID.ERROR_MSG, 'No matching symbols.');
    const symbolList = found.map((instrument) => {
      const record = symbolRecord(instrument);
      return { ...record, dispSymbol: record.symbol, dispSymDetails: record.symDetails2 };
    });
    return { symbolList };
  }),

  answer(recentSearch).by(({ symbolList }, { broker }) => ({
    symbolList: tradedOf(symbolList, broker.market).map(symbolRecord),
  })),

  answer(getInlineCharts).by(({ symObj }, { broker }) => {
    const { mktSegId, token } = symObj.streamInfo;
    const instrument = broker.market.find(mktSegId, token);
    if (!instrument) refuse(ERROR_INFOID.NO_DATA, 'There is no chart for this symbol.');
    return { symObj: { symbolToken: symObj.symbolToken }, ...broker.market.inlineChart(instrument) };
  }),
];

/** What the app has to send back with every call about a list. */
const markOf = ({ id, isModifiable }: Watchlist) => `${isModifiable ? 'own' : 'fixed'}-${id}`;

function entryOf(list: Watchlist): WatchlistEntry {
  return {
    watchlistId: list.id,
    watchlistName: list.name,
    isDefault: flagText(list.isDefault),
    isModifiable: flagText(list.isModifiable),
    isRenameAllwd: flagText(list.isRenameAllwd),
    echoForAPI: markOf(list),
  };
}

type Named = Pick<WatchlistEntry, 'watchlistId' | 'watchlistName' | 'echoForAPI'>;

/**
 * The client's own lists come first, so they win if a predefined one has the same ID and name.
 */
function find(named: Named, { broker, client }: ClientContext): Watchlist {
  return among([...watchlistsOf(client, broker), ...predefinedLists(broker.market)], named);
}

/**
 * A predefined list is unknown here, so an attempt to change one is answered as if it did not
 * exist.
 */
function findOwn(named: Named, { broker, client }: ClientContext): Watchlist {
  return among(watchlistsOf(client, broker), named);
}

/**
 * The mark must fit too: list 3 has 'own-3' if it can be modified and 'fixed-3' if not, so a mark
 * made before that changed is turned down.
 */
function among(lists: Watchlist[], { watchlistId, watchlistName, echoForAPI }: Named): Watchlist {
  const list = lists.find(({ id, name }) => id === watchlistId && name === watchlistName);
  if (!list || markOf(list) !== echoForAPI) refuse(ERROR_INFOID.ERROR_MSG, 'This watchlist does not exist.');
  return list;
}

/**
 * The limit counts the symbols sent, before unknown ones are dropped. Of three symbols with one
 * the market doesn't know, two are kept, in their order; a symbol sent twice stays twice.
 */
function tradedOf(symbols: readonly SymbolRecord[], market: Market): Instrument[] {
  if (symbols.length > MOST_SYMBOLS)
    refuse(ERROR_INFOID.ERROR_MSG, 'There are too many symbols in the list.');
  return symbols.flatMap(({ streamInfo }) => market.find(streamInfo.mktSegId, streamInfo.token) ?? []);
}

/**
 * Gives the fault, or undefined for a usable name. Fifteen characters pass and sixteen don't. Case
 * is ignored, so 'Tech' is taken if there is a 'TECH'.
 */
function nameFault(name: string, others: Watchlist[]): string | undefined {
  if (name.length > LONGEST_NAME || !VALIDATIONS.WATCHLIST_NAME.test(name))
    return 'This name is not allowed.';
  const taken = others.some((each) => each.name.toUpperCase() === name.toUpperCase());
  return taken ? 'You already have a watchlist with this name.' : undefined;
}

/**
 * A bad name is a normal answer with a flag, not a refusal. 'as const' keeps the type at the
 * literal 'false' instead of widening it to string.
 */
const refusedName = (msg: string) => ({ isValidWatchListName: 'false' as const, msg });
