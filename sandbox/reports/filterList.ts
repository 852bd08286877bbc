/*
 * Tells the app which periods, filters and sort orders to offer for each report and segment. The
 * table pairs every entry's type with the choices that the report itself exports, and `filterList`
 * sends their keys as the names to show. A tag or sort key that is added to or renamed in a report
 * therefore changes here too.
 */
import { slashedDate } from '@sandbox/market/calendar';
import type { AdvancedFilter } from '@/components/screens/postlogin/reports/reportRecords';
import type { ReportFilterEntry } from '@/utils/reportFilters';
import { HOLDINGS_CHOICES } from './holdings';
import { LEDGER_CHOICES } from './ledger';
import { namedPeriods, openingYearStart, type Range } from './periods';
import { PROFIT_CHOICES, UNREALISED_CHOICES } from './profit';
import { type Choices, NO_CHOICES } from './report';
import { STATEMENT_CHOICES } from './statement';
import { TAX_CHOICES } from './tax';

const ALL = ['equity', 'derivative', 'currency', 'commodity'];
const ACCOUNTS = ['equity', 'commodity'];
/**
 * All but equity, which has entries of its own without tags.
 */
const CONTRACTS = ALL.slice(1);

/**
 * `Choices<never>` lets choices for different kinds of rows stand in one table; that is enough
 * because only their keys are read here. An empty segment leaves the prefix as the whole type, as
 * for "holdings".
 */
const each = (prefix: string, segments: string[], choices: Choices<never>) =>
  segments.map((segment): [string, Choices<never>] => [prefix + segment, choices]);

/** What is offered, by the `type` of its entry. Realised profits and taxes of shares are only sorted. */
const OFFERED = [
  ...each('ledger_', ACCOUNTS, LEDGER_CHOICES),
  ...each('holdings', [''], HOLDINGS_CHOICES),
  ...each('realisedPnL_', ['equity'], { ...PROFIT_CHOICES, tags: {} }),
  ...each('realisedPnL_', CONTRACTS, PROFIT_CHOICES),
  ...each('unRealisedPnL', ['Equity', 'Derivative', 'Currency', 'Commodity'], UNREALISED_CHOICES),
  ...each('tax_', ['equity'], { ...TAX_CHOICES, tags: {} }),
  ...each('tax_', CONTRACTS, TAX_CHOICES),
  ...each('transaction_', ALL, STATEMENT_CHOICES),
  ...each('contractNote_', ACCOUNTS, NO_CHOICES),
  ...each('saudaBills_', ALL, NO_CHOICES),
];

/** A range is called by its name where it has one. */
export function dateFilterOf({ from, to }: Range, today: number): AdvancedFilter['dateFilter'] {
  // Both ends must match for a period's name to be opted; otherwise it is "custom", with the dates
  // alongside.
  const periods = [...namedPeriods(today)];
  return {
    filterList: periods.map(([name]) => name),
    optedFilter: periods.find(([, range]) => range.from === from && range.to === to)?.[0] ?? 'custom',
    fromDate: slashedDate(from),
    toDate: slashedDate(to),
    isFYCalendar: 'true',
  };
}

export function filterList(today: number): ReportFilterEntry[] {
  // On 15 May 2024 this runs from 1 April 2023 to that day, which is no named period and so
  // "custom". For taxes, the year with the same start is looked up instead, and that one ends on
  // 31 March 2024.
  const untilToday = { from: openingYearStart(today), to: today };
  // Taxes go by whole financial years.
  const taxYear =
    [...namedPeriods(today).values()].find(({ from }) => from === untilToday.from) ?? untilToday;
  // The type of a sort order is made from its name: "Profit & Loss - percentage" becomes
  // "profit_loss_percentage".
  return OFFERED.map(([type, { tags, sortKeys }]) => ({
    type,
    advancedFilter: {
      dateFilter: dateFilterOf(type.startsWith('tax_') ? taxYear : untilToday, today),
      filterBy: Object.keys(tags),
      sortBy: Object.keys(sortKeys).map((dispName) => ({
        dispName,
        type: dispName.toLowerCase().replace(/\W+/g, '_'),
      })),
    },
  }));
}
