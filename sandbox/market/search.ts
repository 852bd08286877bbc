import type { Instrument } from './instruments';
import { contractText } from './symbolRecord';

/** The lower, the better; undefined when a word of the query appears nowhere. */
function rank({ underlying, exch, contract }: Instrument, query: string): number | undefined {
  const symbol = underlying.symbol.toLowerCase();
  const name = underlying.name.toLowerCase();
  const everything = `${symbol} ${name} ${exch} ${contract ? contractText(contract) : ''}`.toLowerCase();
  const words = query.split(/\s+/);
  if (!words.every((word) => everything.includes(word))) return undefined;
  const [first = ''] = words;
  const closeness = [
    symbol === query,
    symbol.startsWith(first),
    name.startsWith(first),
    symbol.includes(first),
  ];
  const place = closeness.indexOf(true);
  return place < 0 ? closeness.length : place;
}

/** Best matches first; among equals the order of the list stays, so shares come before contracts. */
export function searchInstruments(instruments: readonly Instrument[], text: string): Instrument[] {
  const query = text.trim().toLowerCase();
  if (!query) return [];
  return instruments
    .flatMap((instrument) => {
      const place = rank(instrument, query);
      return place === undefined ? [] : [{ instrument, place }];
    })
    .sort((one, other) => one.place - other.place)
    .map(({ instrument }) => instrument);
}
