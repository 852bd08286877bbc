/*
 * Keeps the sort and filter choices of the reports, plus the server's list of what can be chosen,
 * in one record. An action replaces the choice of a single report. The record is offered under
 * many store keys through one reducer that remembers its last result, so an action is worked out
 * once and the keys go on holding the same object.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { makeSlice } from './makeSlice';
import { anotherClient } from './resetActions';

/** How the client sorted and filtered one report; empty when nothing is chosen. */
export interface ReportFilterSelection {
  optedSortBy?: string;
  optedFilter?: string[];
  optedSortOrder?: string;
}

/**
 * All reports start with this one object, so it must never be changed in place: a write to one
 * report's choice would show up in the others.
 */
const NONE: ReportFilterSelection = {};
const NOT_LOADED: Record<string, unknown> = {};

const filters = makeSlice({
  ledgerFilters: NONE,
  transFilters: NONE,
  commodityFilters: NONE,
  holdingFilters: NONE,
  realisedFilters: NONE,
  unRealisedFilters: NONE,
  unRealisedCurrFilters: NONE,
  unRealisedDeriFilters: NONE,
  unRealisedCommFilters: NONE,
  realisedCurrFilters: NONE,
  realisedDeriFilters: NONE,
  realisedCommFilters: NONE,
  taxFilters: NONE,
  transactionFilters: NONE,
  commoditytransactionFilters: NONE,
  currencytransactionFilters: NONE,
  derivativetransactionFilters: NONE,
  taxCommFilters: NONE,
  taxCurrFilters: NONE,
  taxDeriFilters: NONE,
  /** What each report can be filtered and sorted by, as the server gave it. */
  reportFilterListResponse: NOT_LOADED,
});

// Choices survive the end of a session and are dropped when another client logs in.
filters.resetsOn([anotherClient]);

type ReportFilters = ReturnType<typeof filters.reducer>;
/**
 * Leaves out the server's list, so that `keeps` accepts only fields that hold a report's choice.
 */
type Report = Exclude<keyof ReportFilters, 'reportFilterListResponse'>;

/** A report's choice travels under the name of its action. */
const keeps = (report: Report, type: string) => filters.sets(report, type, type);

/**
 * Each call registers its effect in the slice as the module loads. The type must be unique among
 * these actions, because a second registration under the same type would silently replace the
 * first.
 */
export const storeFilter = keeps('ledgerFilters', 'ledgerFilter');
export const storeTransFilter = keeps('transFilters', 'transFilter');
export const storeCommodityFilter = keeps('commodityFilters', 'commodityFilter');
export const storeHoldingFilter = keeps('holdingFilters', 'holdingFilter');
export const storeRealisedFilter = keeps('realisedFilters', 'realisedFilter');
export const storeCurrRealisedFilter = keeps('realisedCurrFilters', 'realisedCurrFilter');
export const storeDeriRealisedFilter = keeps('realisedDeriFilters', 'realisedDeriFilter');
export const storeCommRealisedFilter = keeps('realisedCommFilters', 'realisedCommFilter');
export const storeUnRealisedFilter = keeps('unRealisedFilters', 'unRealisedFilter');
export const storeCurrUnRealisedFilter = keeps('unRealisedCurrFilters', 'unRealisedCurrFilter');
export const storeUnDeriRealisedFilter = keeps('unRealisedDeriFilters', 'unRealisedDeriFilter');
export const storeCommUnRealisedFilter = keeps('unRealisedCommFilters', 'unRealisedCommFilter');
export const storeTaxFilter = keeps('taxFilters', 'taxFilter');
export const storeTaxCommFilter = keeps('taxCommFilters', 'taxCommFilter');
export const storeTaxCurrFilter = keeps('taxCurrFilters', 'taxCurrFilter');
export const storeTaxDeriFilter = filters.sets('taxDeriFilters', 'taxDeriFilter');
export const storeTransactionFilter = keeps('transactionFilters', 'transactionFilter');
export const storeCommTransactionFilter = keeps('commoditytransactionFilters', 'commoditytransactionFilter');
export const storeCurTransactionFilter = keeps('currencytransactionFilters', 'currencytransactionFilter');
export const storeDeriTransactionFilter = keeps(
  'derivativetransactionFilters',
  'derivativetransactionFilter',
);
export const storeReportFilterListResponse = filters.sets(
  'reportFilterListResponse',
  'reportFilterListResponse',
);

/**
 * The last call's arguments and result. One entry is enough, since the keys of a store are reduced
 * one after another for the same action.
 */
let latest: { state?: ReportFilters; action?: UnknownAction; next?: ReportFilters } = {};

/** Serves many keys with one record: the first key works it out, the others take it over. */
function shared(state: ReportFilters | undefined, action: UnknownAction): ReportFilters {
  // Compares by identity. With record S0 and action A, the first key computes S1; the next key
  // also brings S0 and A, and gets S1 without a new copy. The action must match too: after an
  // unknown action S0 maps to S0, and comparing the state alone would then return S0 for a real
  // choice and lose it. At start-up the state is undefined for each key, which matches in the same
  // way.
  if (latest.next && latest.state === state && latest.action === action) return latest.next;
  const next = filters.reducer(state, action);
  latest = { state, action, next };
  return next;
}

/** Every report reads the record through a key of its own. */
export const reportFilterReducers = {
  filterStore: shared,
  commodityStore: shared,
  holdingStore: shared,
  transStore: shared,
  realisedStore: shared,
  realisedCurrStore: shared,
  realisedCommStore: shared,
  realisedDeriStore: shared,
  unRealisedStore: shared,
  unRealisedCurrStore: shared,
  unRealisedCommStore: shared,
  unRealisedDeriStore: shared,
  taxStore: shared,
  taxEquityStore: shared,
  taxCommStore: shared,
  taxCurrStore: shared,
  taxDeriStore: shared,
  transactionStore: shared,
  transactionComStore: shared,
  transactionDeriStore: shared,
  transactionCurStore: shared,
  reportListStore: shared,
};
