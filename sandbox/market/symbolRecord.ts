import { MONTH_NAMES } from '@/utils/dateText';
import type { SymbolRecord } from '@/utils/symbols';
import type { Contract } from './contracts';
import type { Instrument } from './instruments';

/** What tells a contract from the others of its underlying, like "28 Mar Fut" or "28 Mar 1650 CE". */
export function contractText({ expiry, strike, right }: Contract): string {
  const terms = strike === undefined ? 'Fut' : `${strike} ${right}`;
  return `${expiry.getUTCDate()} ${MONTH_NAMES[expiry.getUTCMonth()]} ${terms}`;
}

/** What it is, where it trades, its symbol, and for contracts expiry, strike and right: FUTSTK_NFO_ARUNVI_28MAR2024. */
function uniqueDescription({ kind, exch, underlying, contract }: Instrument): string {
  const symbol = underlying.symbol.replaceAll(' ', '');
  if (!contract) return `${underlying.type}_${exch}_${symbol}`;
  const { expiry, strike, right } = contract;
  const day = String(expiry.getUTCDate()).padStart(2, '0');
  const date = `${day}${MONTH_NAMES[expiry.getUTCMonth()]?.toUpperCase()}${expiry.getUTCFullYear()}`;
  const option = strike === undefined ? '' : `_${strike}_${right}`;
  return `${kind === 'future' ? 'FUT' : 'OPT'}${underlying.type}_${exch}_${symbol}_${date}${option}`;
}

/** The instrument as replies describe it. */
export function symbolRecord(instrument: Instrument): SymbolRecord {
  const { exch, mktSegId, token, underlying, contract, precision, priceTick, lotSize } = instrument;
  const details = contract ? contractText(contract) : '';
  return {
    symbolToken: `${token}_${mktSegId}`,
    symbol: underlying.symbol,
    exch,
    compName: underlying.name,
    symDetails: details,
    symDetails1: details,
    symDetails2: details || underlying.name,
    mappingSymbolUniqDesc: uniqueDescription(instrument),
    precision: String(precision),
    lotSize: String(lotSize),
    dispLotSize: String(lotSize),
    priceTick: String(priceTick),
    dispPriceTick: priceTick.toFixed(precision),
    streamInfo: { mktSegId, token },
  };
}
