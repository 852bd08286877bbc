import { answer } from '@sandbox/answer';
import { percentOf, priceText, sum } from '@sandbox/books/money';
import { DAY, dayText } from '@sandbox/market/calendar';
import { priceAtSpot } from '@sandbox/market/fairPrice';
import { nearestStrike } from '@sandbox/market/instruments';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { getFandORequest, getFuture, getOption } from '@/components/screens/postlogin/quotes/quoteCalls';
import type { Option, Strike } from '@/components/screens/postlogin/quotes/quoteRecords';
import { flagText } from '@/services/api/serverCall';
import { inrFormat } from '@/utils/numbers';
import { askedAbout, refuseNoData } from './quoteDetails';

/** The contracts on one exchange: the instrument's own, or for a share or an index the one that lists them. */
function contractsOf(market: Market, instrument: Instrument, kind: 'future' | 'option'): Instrument[] {
  return market
    .contracts(instrument)
    .filter((each) => each.kind === kind && (!instrument.contract || each.exch === instrument.exch));
}

const expiryOf = ({ contract }: Instrument) => contract?.expiry.getTime() ?? 0;
const expiryText = (instrument: Instrument) => dayText(expiryOf(instrument));

function priced(market: Market, instrument: Instrument) {
  const { lastPrice, change, changePercent } = market.quote(instrument);
  return {
    symObj: symbolRecord(instrument),
    ltp: priceText(lastPrice, instrument),
    change: change.toFixed(instrument.precision),
    changePercent: changePercent.toFixed(2),
  };
}

function option(market: Market, instrument: Instrument | undefined): Option | undefined {
  if (!instrument) return undefined;
  const { openInterest, previousOpenInterest, volume } = market.quote(instrument);
  return {
    ...priced(market, instrument),
    oi: inrFormat(openInterest, 0),
    oiChg: inrFormat(openInterest - previousOpenInterest, 0),
    volume: inrFormat(volume, 0),
  };
}

/** Currencies and commodities have no cash market here, so their next future is used. */
function spotOf(market: Market, instrument: Instrument): Instrument {
  const cash = market.instruments.find((each) => !each.contract && each.underlying === instrument.underlying);
  return cash ?? contractsOf(market, instrument, 'future')[0] ?? instrument;
}

function strikes(market: Market, options: Instrument[], atTheMoney: number): Strike[] {
  return options
    .filter(({ contract }) => contract?.right === 'CE')
    .map((call) => {
      const strike = call.contract?.strike ?? 0;
      const put = options.find(({ contract }) => contract?.right === 'PE' && contract.strike === strike);
      return {
        strikePrice: inrFormat(strike),
        highlight: flagText(strike === atTheMoney),
        callObj: option(market, call),
        putObj: option(market, put),
      };
    });
}

export const contractAnswers = [
  answer(getFuture).by((data, { broker: { market } }) => {
    const futures = contractsOf(market, askedAbout(market, data), 'future');
    if (futures.length === 0) refuseNoData();
    return { futures: futures.map((each) => ({ ...priced(market, each), expiryDate: expiryText(each) })) };
  }),

  answer(getOption).by((data, { broker: { market } }) => {
    const instrument = askedAbout(market, data);
    const options = contractsOf(market, instrument, 'option');
    const filterList = [...new Set(options.map(expiryText))];
    const optedFilter = data.filterObj.optedFilter || (filterList[0] ?? '');
    const chain = options.filter((each) => expiryText(each) === optedFilter);
    if (chain.length === 0) refuseNoData();
    const atTheMoney = nearestStrike(
      instrument.underlying,
      market.quote(spotOf(market, instrument)).lastPrice,
    );
    return { filterObj: { filterList, optedFilter }, [optedFilter]: strikes(market, chain, atTheMoney) };
  }),

  answer(getFandORequest).by((data, { broker: { market } }) => {
    const instrument = askedAbout(market, data);
    const { contract, underlying, lotSize } = instrument;
    if (!contract) refuseNoData();
    const { lastPrice, openInterest, previousOpenInterest } = market.quote(instrument);
    const spot = spotOf(market, instrument);
    const spotPrice = market.quote(spot).lastPrice;
    const interest = (contracts: Instrument[]) => sum(contracts, (each) => market.quote(each).openInterest);
    const futures = contractsOf(market, instrument, 'future');
    const [near = 0, next = 0] = futures.map((each) => priceAtSpot(each, spotPrice));
    const side = (right: string) =>
      contractsOf(market, instrument, 'option').filter(
        (each) => each.contract?.right === right && expiryOf(each) === expiryOf(instrument),
      );
    const calls = interest(side('CE'));
    const beforeExpiry = (days: number) => dayText(expiryOf(instrument) - days * DAY);
    return {
      oi: inrFormat(openInterest, 0),
      oiChg: inrFormat(openInterest - previousOpenInterest, 0),
      oiPerChg: percentOf(openInterest - previousOpenInterest, previousOpenInterest).toFixed(2),
      rollover: percentOf(interest(futures.slice(1)), interest(futures)).toFixed(2),
      rolloverCost: percentOf(next - near, near).toFixed(2),
      pcr: calls ? (interest(side('PE')) / calls).toFixed(2) : '',
      impVolatility: (underlying.swing * Math.sqrt(252)).toFixed(2),
      premium: percentOf(lastPrice - spotPrice, spotPrice).toFixed(2),
      maxOrderSize: inrFormat(100 * lotSize, 0),
      tenderOpen: beforeExpiry(3),
      tenderClose: beforeExpiry(0),
      contractStart: beforeExpiry(90),
      contractEnd: beforeExpiry(0),
      delUnits: inrFormat(lotSize, 0),
      spotInfo: symbolRecord(spot),
    };
  }),
];
