import { type LiveValues, priceTable } from '@/services/streaming/priceTable';
import type { Prices } from '@/utils/alertCriteria';
import type { AlertRecord, AlertSymRecord } from '@/utils/alerts';
import { asset, segmentId, streamSymData } from '@/utils/codeTables';
import { removeComma } from '@/utils/numbers';
import { eventNames, type StreamInfo, type SymbolRecord } from '@/utils/symbols';

/** The instrument of an alert, from a search or from the list of alerts. */
export interface AlertSubject {
  name: string;
  /** The company, or the terms of a contract. */
  description: string;
  streamInfo: StreamInfo;
  decimals: number;
  sym: AlertSymRecord;
  /** Names it in analytics events. */
  event: { symbolName: string; key_map: string | undefined };
}

export function subjectOfSymbol(symbol: SymbolRecord): AlertSubject {
  return {
    name: symbol.symbol,
    description: symbol.symDetails2 || symbol.compName,
    streamInfo: symbol.streamInfo,
    decimals: Number(symbol.precision),
    sym: alertSym(symbol),
    event: eventNames(symbol),
  };
}

export function subjectOfAlert({
  symbol: { sym, baseSym, companyName, dispSym },
}: AlertRecord): AlertSubject {
  return {
    name: baseSym,
    description: sym.asset === 'equity' ? companyName : dispSym.slice(dispSym.indexOf(' ') + 1),
    streamInfo: { mktSegId: segmentId(sym.exc), token: String(sym.excToken) },
    decimals: sym.exc === 'CDS' ? 4 : 2,
    sym,
    event: { symbolName: companyName, key_map: sym.id },
  };
}

function alertSym(symbol: SymbolRecord): AlertSymRecord {
  const [token, segment = ''] = symbol.symbolToken.split('_');
  const exc = streamSymData(segment);
  const id = symbol.mappingSymbolUniqDesc || undefined;
  const parts = id?.split('_') ?? [];
  const kind = id !== undefined && asset(id);
  return {
    exc,
    lotSize: symbol.lotSize,
    multiplier: '1',
    streamSym: `${token}_${exc}`,
    instrument: parts[0],
    id,
    asset: kind,
    expiry: kind === 'future' || kind === 'option' ? parts[3] : undefined,
    excToken: symbol.streamInfo.token,
    tickSize: symbol.dispPriceTick,
  };
}

/** NaN if the alert has none. */
export const thresholdOf = ({ criteriaValue }: AlertRecord): number => removeComma(String(criteriaValue));

/** An old last price counts as unknown. The other two are valid all day. */
export function pricesOf(live: LiveValues): Prices {
  const { LAST_TRADE_PRICE = 0, OPEN_PRICE = 0, CLOSE_PRICE = 0 } = live;
  return { ltp: priceTable.isTrusted(live) ? LAST_TRADE_PRICE : 0, open: OPEN_PRICE, close: CLOSE_PRICE };
}
