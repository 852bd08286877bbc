/*
 * Holds what the quote shows: the chosen symbol, its market depth, flags for its kind, the
 * sections on offer and the chart's settings. These parts are set by separate actions, so they can
 * briefly belong to different symbols while a new one is being opened.
 */
import type { SymbolRecord } from '@/utils/symbols';
import { makeAction, makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

interface Quote {
  /**
   * An empty object until a symbol is selected, so any member may be missing.
   */
  currentSymbol: Partial<SymbolRecord>;
  /** The symbol's newest record with market depth. */
  streamingDataLevel2: Record<string, unknown>;
  isFNO: boolean;
  isCommodity: boolean;
  isCurrency: boolean;
  isEquity: boolean;
  /** Sections that the quote offers for this symbol. */
  showOverview: boolean;
  events: boolean;
  keystats: boolean;
  stockAlerts: boolean;
  showOnlyOHLC: boolean;
  chartIQBaseURL: string;
  /** What the chart page is asked for. */
  chartObj: Record<string, unknown>;
}

const quote = makeSlice<Quote>({
  currentSymbol: {},
  streamingDataLevel2: {},
  isFNO: false,
  isCommodity: false,
  isCurrency: false,
  isEquity: false,
  showOverview: true,
  events: false,
  keystats: false,
  stockAlerts: false,
  showOnlyOHLC: false,
  chartIQBaseURL: '',
  chartObj: {},
});

export const quoteReducer = quote.reducer;

export const eraseAllData = makeAction('Erase All data');
// `eraseAllData` must be created before this line, which registers the reset under its type. It
// brings back the initial values, with `showOverview` true and the other sections off.
quote.resetsOn([...SESSION_ENDS, eraseAllData]);

/**
 * Changes `currentSymbol` alone: the flags and sections keep the previous symbol's values until
 * their own actions are dispatched.
 */
export const selectSymbol = quote.sets('currentSymbol', 'Select Symbol');
export const saveStreamLevel2Data = quote.sets(
  'streamingDataLevel2',
  'Save Streaming Level 2',
  'streamingData2',
);
export const saveChartIQ = quote.sets('chartIQBaseURL', 'Save Chart IQ', 'baseURL');
export const SaveChartObj = quote.sets('chartObj', 'Save Chart Object');
export const changeFandO = quote.sets('isFNO', 'Change F and O', 'fAndOVal');
/**
 * The eight booleans go by position, so the compiler can't notice two that are swapped. `isFNO`
 * isn't among them and keeps its value.
 */
export const changeCommodity = quote.changes(
  'Change commodity',
  (
    equityVal: boolean,
    commodityVal: boolean,
    currencyVal: boolean,
    showOverview: boolean,
    events: boolean,
    keystats: boolean,
    stockAlert: boolean,
    showOnlyOHLC: boolean,
  ) => ({
    equityVal,
    commodityVal,
    currencyVal,
    showOverview,
    events,
    keystats,
    stockAlert,
    showOnlyOHLC,
  }),
  ({ equityVal, commodityVal, currencyVal, showOverview, events, keystats, stockAlert, showOnlyOHLC }) => ({
    isEquity: equityVal,
    isCommodity: commodityVal,
    isCurrency: currencyVal,
    showOverview,
    events,
    keystats,
    stockAlerts: stockAlert,
    showOnlyOHLC,
  }),
);
