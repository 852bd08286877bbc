import { answer } from '@sandbox/answer';
import { segmentOf } from '@sandbox/market/instruments';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { flagText } from '@/services/api/serverCall';
import { type AboutSymbol, getNseAndBase, type QuoteListing } from '@/services/quotes/quoteCalls';
import { chartRequest } from './chartPage';

export function refuseNoData(): never {
  refuse(ERROR_INFOID.NO_DATA, 'No data available');
}

/** The instrument that a call is about. */
export function askedAbout(market: Market, { symObj }: AboutSymbol): Instrument {
  const [token = '', segment = ''] = symObj.symbolToken.split('_');
  return market.find(segment, token) ?? refuseNoData();
}

/** A share on each of its exchanges; anything else is quoted on its own. */
function listings(market: Market, instrument: Instrument): Instrument[] {
  if (instrument.kind !== 'equity') return [instrument];
  return market.instruments.filter((each) => !each.contract && each.underlying === instrument.underlying);
}

export const quoteDetailsAnswer = answer(getNseAndBase).by((data, { broker: { market }, phone, base }) => {
  const instrument = askedAbout(market, data);
  const segment = segmentOf(instrument);
  const isShare = instrument.kind === 'equity';
  const isIndex = instrument.kind === 'index';
  const ofCompany = instrument.underlying.type === 'STK';
  const listed = listings(market, instrument);
  const describe = (listing: Instrument): QuoteListing => ({
    symObj: symbolRecord(listing),
    chartReqObj: chartRequest(listing, phone),
    orderAction: isIndex ? [] : ['BUY', 'SELL'],
    showPeerComp: isShare,
    GTD: isShare,
    SIP: isShare,
  });
  return {
    associateExch: listed.map(({ exch }) => exch),
    exchProps: Object.fromEntries(listed.map((listing) => [listing.exch, describe(listing)])),
    isEquity: flagText(segment === 'equity'),
    isFNO: flagText(segment === 'derivative'),
    isCurrency: flagText(segment === 'currency'),
    isCommodity: flagText(segment === 'commodity'),
    chartIQURL: `${base}/pages/chart`,
    applicableTabs: {
      depth: flagText(!isIndex),
      fno: flagText(market.contracts(instrument).length > 0),
      news: flagText(ofCompany),
      financials: flagText(isShare),
      shPattern: flagText(isShare),
      showDetailQuote: flagText(!isIndex),
      events: flagText(isShare),
      keyStats: flagText(isShare),
      stockAlert: flagText(isShare),
      showOnlyOHLC: flagText(isIndex),
    },
  };
});
