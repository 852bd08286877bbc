/// <reference types="vite/types/importMeta.d.ts" />
import { beforeEach, describe, expect, test as it, vi } from 'vitest';
import { getFilter } from '@/services/accountCalls';
import { CallGroup } from '@/services/api/CallGroup';
import type { LoadReason } from '@/services/api/loaded';
import type { RequestOptions } from '@/services/api/placeRequest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { storeReportSelection } from '@/store/reportStore';
import { rootStore } from '@/store/rootStore';
import type { SortOrder } from '@/utils/sortOrder';
import type { ReportQuery } from '../reportRecords';
import { ReportReader } from './ReportReader';
import type { Report } from './report';

const FILES = import.meta.glob<object>(['../*/*.ts', '!**/use*', '!**/*.test.ts'], { eager: true });
/** Found where the app declares them, so that a new one is not missed. */
const ALL = Object.values(FILES)
  .flatMap((file) => Object.values(file).flat())
  .filter((each): each is Report => typeof each === 'object' && 'emptyKey' in each);
const OFFERED = { optedFilter: 'This year', fromDate: '01/04/2024', toDate: '31/03/2025' };
const YEAR = { fromDate: '01 Apr 2024', toDate: '31 Mar 2025' };
const DAY = 24 * 60 * 60 * 1000;
const NO_DATES = { fromDate: '', toDate: '' };

const listWith = (type: string, dateFilter: object = OFFERED) => ({
  reportFilterList: [{ type, advancedFilter: { dateFilter } }],
});
const choice = (optedSortOrder: SortOrder, optedFilter: string[] = []) => ({
  optedSortBy: 'Quantity',
  optedSortOrder,
  optedFilter,
});

type Answer = (call: unknown, query: ReportQuery) => unknown;

/** Without an answer, a call fails. */
const line = vi.hoisted(() => ({ answer: (() => undefined) as Answer }));
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (call: unknown, query: ReportQuery, { onSuccess, onFailure }: RequestOptions<unknown>) => {
    const data = line.answer(call, query);
    if (data) onSuccess({ data });
    else onFailure({ kind: 'network' });
    return { cancel() {} };
  },
}));

/** A report whose server answers at once. */
function open(type: string) {
  const report = ALL.find((each) => each.type === type) as Report;
  const server = {
    filterList: listWith(type) as object | undefined,
    reply: (): object | undefined => ({}),
  };
  const told = vi.fn();
  const reader = new ReportReader(report, told);

  let hasAnswer = false;
  /** What one load sends: 'filters', and each query as one flat record. */
  const sends = async (reason: LoadReason) => {
    const sent: unknown[] = [];
    line.answer = (call, { segmentType, filterObj }) => {
      sent.push(call === getFilter ? 'filters' : { segmentType, ...filterObj });
      return call === getFilter ? server.filterList : server.reply();
    };
    const { askWhole, kept, renewed } = new CallGroup();
    // The client's choices start from nothing, and a pull that fails leaves nothing.
    hasAnswer &&= !['first', 'query', 'retry'].includes(reason);
    try {
      await reader.load({ reason, hasAnswer, askWhole, kept, renewed });
      hasAnswer = true;
    } catch {
      sent.push('failed');
      hasAnswer &&= reason !== 'pull';
    }
    return sent;
  };
  return { reader, server, told, sends };
}

beforeEach(() => {
  beginLoginEpoch();
  for (const { type } of ALL) rootStore.dispatch(storeReportSelection(type, {}));
});

describe('the server’s words', () => {
  type Spelling = [reportType: string, segmentType: string];
  const WORDS: [
    type: string,
    segmentType: string | undefined,
    order: string,
    email: Spelling,
    download: Spelling,
  ][] = [
    ['ledger_equity', 'Equity', '', ['ledger', 'Equity'], ['ledger', 'Equity']],
    ['ledger_commodity', 'Commodity', '', ['Ledger', 'Commodity'], ['ledger', 'Commodity']],
    ['holdings', undefined, '', ['holdings', ''], ['holdings', '']],
    ['realisedPnL_equity', 'Equity', 'Descending', ['Realised', 'equity'], ['realisedPnL', 'Equity']],
    ['realisedPnL_derivative', 'Derivative', '', ['Realised', 'Derivative'], ['realisedPnL', 'Derivative']],
    ['realisedPnL_currency', 'Currency', 'Descending', ['Realised', 'currency'], ['realisedPnL', 'Currency']],
    [
      'realisedPnL_commodity',
      'Commodity',
      'Descending',
      ['Realised', 'commodity'],
      ['realisedPnL', 'Commodity'],
    ],
    ['unRealisedPnLEquity', 'Equity', '', ['Unrealised', 'equity'], ['unRealisedPnL', 'Equity']],
    [
      'unRealisedPnLDerivative',
      'Derivative',
      '',
      ['Unrealised', 'Derivative'],
      ['unRealisedPnL', 'Derivative'],
    ],
    [
      'unRealisedPnLCurrency',
      'Currency',
      'Descending',
      ['Unrealised', 'Currency'],
      ['unRealisedPnL', 'Currency'],
    ],
    [
      'unRealisedPnLCommodity',
      'Commodity',
      'Descending',
      ['Unrealised', 'Commodity'],
      ['unRealisedPnL', 'Commodity'],
    ],
    ['tax_equity', 'equity', '', ['tax', 'equity'], ['tax', 'Equity']],
    ['tax_derivative', 'derivative', '', ['Tax', 'derivative'], ['tax', 'Derivative']],
    ['tax_currency', 'currency', '', ['Tax', 'currency'], ['tax', 'Currency']],
    ['tax_commodity', 'commodity', '', ['Tax', 'commodity'], ['tax', 'Commodity']],
    ['transaction_equity', 'equity', '', ['Transaction', 'equity'], ['transaction', 'Equity']],
    [
      'transaction_derivative',
      'derivative',
      '',
      ['Transaction', 'derivative'],
      ['transaction', 'derivative'],
    ],
    ['transaction_currency', 'currency', '', ['Transaction', 'currency'], ['transaction', 'currency']],
    ['transaction_commodity', 'commodity', '', ['Transaction', 'commodity'], ['transaction', 'commodity']],
    ['contractNote_equity', 'equity', '', ['contractNote', 'equity'], ['contractNote', 'Equity']],
    ['contractNote_commodity', 'commodity', '', ['contractNote', 'commodity'], ['contractNote', 'Commodity']],
    ['saudaBills_equity', 'equity', '', ['SaudaBills', 'equity'], ['saudaBills', 'Equity']],
    ['saudaBills_derivative', 'derivative', '', ['SaudaBills', 'derivative'], ['saudaBills', 'Derivative']],
    ['saudaBills_currency', 'currency', '', ['SaudaBills', 'currency'], ['saudaBills', 'Currency']],
    ['saudaBills_commodity', 'commodity', '', ['SaudaBills', 'commodity'], ['saudaBills', 'Commodity']],
  ];
  const periodOf = (type: string) => {
    if (/^(holdings|unRealised)/.test(type)) return { dateFilter: '', ...NO_DATES };
    return type.startsWith('tax')
      ? { dateFilter: 'This year', ...NO_DATES }
      : { dateFilter: 'custom', ...YEAR };
  };
  const spelt = ([reportType, segmentType]: Spelling) => ({ reportType, segmentType });

  it('are known for every report', () => {
    expect(WORDS.map(([type]) => type).sort()).toEqual(ALL.map(({ type }) => type).sort());
  });

  it.each(WORDS)('for %s', async (type, segmentType, sortOrder, email, download) => {
    const { reader, sends } = open(type);
    const unsorted = { ...periodOf(type), filterBy: [] };
    const filterObj = { ...unsorted, sortOrder, sortBy: '' };
    expect(await sends('first')).toEqual(['filters', { segmentType, ...filterObj }]);
    expect(reader.sharing()).toEqual({
      email: { ...spelt(email), filterObj },
      download: { ...spelt(download), filterObj: unsorted },
    });
  });

  it('for one day: the e-mail keeps the start of the range, the download names the day alone', async () => {
    const { reader, sends } = open('saudaBills_equity');
    await sends('first');
    const toDate = '05 May 2024';
    expect(reader.sharing(toDate)).toMatchObject({
      email: { filterObj: { dateFilter: 'custom', fromDate: YEAR.fromDate, toDate } },
      download: { filterObj: { dateFilter: '', fromDate: '', toDate } },
    });
  });
});

describe('the filter list', () => {
  it('is asked for first, and once for all reports', async () => {
    expect(await open('ledger_equity').sends('first')).toMatchObject([
      'filters',
      { dateFilter: 'custom', ...YEAR },
    ]);
    expect(await open('ledger_equity').sends('first')).toMatchObject([YEAR]);
  });

  it.each([
    ['ledger_equity', 'custom'],
    ['realisedPnL_equity', 'Custom Date'],
    ['realisedPnL_currency', 'custom'],
    ['unRealisedPnLCurrency', ''],
    ['tax_equity', ''],
    ['holdings', ''],
    ['saudaBills_currency', 'custom'],
  ])('fails: %s is loaded without it, and a pull asks for it again', async (type, dateFilter) => {
    const { server, told, sends } = open(type);
    server.filterList = undefined;
    for (const reason of ['first', 'pull'] as const)
      expect(await sends(reason)).toMatchObject(['filters', { dateFilter, ...NO_DATES }]);
    expect(told).toHaveBeenCalledTimes(2);

    server.filterList = listWith(type);
    expect(await sends('pull')).toMatchObject(['filters', {}]);
    expect(await sends('pull')).toMatchObject([{}]);
  });

  it.each([
    ['ledger_equity', 'failed'],
    ['unRealisedPnLEquity', 'failed'],
    ['tax_currency', { dateFilter: '' }],
    ['transaction_equity', { dateFilter: 'custom' }],
    ['contractNote_commodity', { dateFilter: 'custom' }],
  ])('lacks the entry of %s', async (type, afterPull) => {
    const { server, sends } = open(type);
    server.filterList = listWith('another');
    expect(await sends('first')).toEqual(['filters', 'failed']);
    expect(await sends('focus')).toEqual(['failed']);
    expect(await sends('pull')).toMatchObject(['filters', afterPull]);
  });

  it('is asked for at every visit of the holdings, until it names them', async () => {
    const { server, sends } = open('holdings');
    server.filterList = listWith('another');
    expect(await sends('first')).toEqual(['filters', 'failed']);
    server.filterList = listWith('holdings');
    expect(await sends('focus')).toMatchObject(['filters', NO_DATES]);
    expect(await sends('focus')).toMatchObject([NO_DATES]);
  });

  it('is asked for only at a pull, once a reply has named the range of the sauda bills', async () => {
    const { reader, server, sends } = open('saudaBills_equity');
    server.filterList = undefined;
    server.reply = () => ({ advancedFilter: { dateFilter: { ...OFFERED, isFYCalendar: 'true' } } });
    expect(await sends('first')).toMatchObject(['filters', NO_DATES, YEAR]);
    expect(reader.getSnapshot().entry?.dateFilter.isFYCalendar).toBe('true');
    expect(await sends('focus')).toMatchObject([YEAR]);
    server.filterList = listWith('saudaBills_equity');
    expect(await sends('pull')).toMatchObject(['filters', YEAR]);
    expect(await sends('pull')).toMatchObject([YEAR]);
  });

  it('is asked for on the next day, which has another range unless the client has chosen one', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const [byDefault, chosen] = [open('ledger_equity'), open('ledger_commodity')];
    await byDefault.sends('first');
    byDefault.server.filterList = {
      reportFilterList: ['ledger_equity', 'ledger_commodity'].map((type) => ({
        type,
        advancedFilter: { dateFilter: { ...OFFERED, toDate: '01/04/2025' } },
      })),
    };
    vi.setSystemTime(Date.now() + DAY);
    const { reply } = byDefault.server;
    byDefault.server.reply = () => undefined;
    const next = { toDate: '01 Apr 2025' };
    expect(await byDefault.sends('resume')).toMatchObject(['filters', next, 'failed']);
    expect(byDefault.reader.getSnapshot().period).toMatchObject(YEAR);
    byDefault.server.reply = reply;
    expect(await byDefault.sends('online')).toMatchObject([next]);
    expect(byDefault.reader.getSnapshot().period).toMatchObject(next);

    vi.setSystemTime(Date.now() + DAY);
    byDefault.reader.choose(choice('Default order', ['Bills']));
    expect(await byDefault.sends('query')).toMatchObject(['filters', { ...next, filterBy: ['Bills'] }]);

    const may = { fromDate: '05 May 2024', toDate: '10 May 2024' };
    await chosen.sends('first');
    vi.setSystemTime(Date.now() + DAY);
    chosen.reader.choosePeriod(may);
    expect(await chosen.sends('query')).toMatchObject([may]);
    expect(await chosen.sends('pull')).toMatchObject(['filters', may]);
    vi.useRealTimers();
  });

  it.each(['tax_equity', 'holdings'])(
    'is not waited for when the client sorts %s on the next day',
    async (type) => {
      vi.useFakeTimers({ toFake: ['Date'] });
      const { reader, server, sends } = open(type);
      server.filterList = listWith(type);
      await sends('first');
      vi.setSystemTime(Date.now() + DAY);
      reader.choose(choice('Ascending'));
      expect(await sends('query')).toMatchObject([{ sortOrder: 'Ascending' }]);
      vi.useRealTimers();
    },
  );

  it('has an entry without dates, which still loads, and gets them on the next day', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { reader, server, sends } = open('realisedPnL_currency');
    server.filterList = listWith('realisedPnL_currency', {});
    expect(await sends('first')).toMatchObject(['filters', { dateFilter: 'custom', ...NO_DATES }]);
    expect(await sends('pull')).toMatchObject([{ dateFilter: '', ...NO_DATES }]);
    server.filterList = listWith('realisedPnL_currency');
    vi.setSystemTime(Date.now() + DAY);
    reader.choose(choice('Ascending'));
    expect(await sends('query')).toMatchObject(['filters', { dateFilter: 'custom', ...YEAR }]);
    vi.useRealTimers();
  });
});

describe('the period', () => {
  it.each([
    ['realisedPnL_equity', 'Custom Date', 'Custom Date'],
    ['realisedPnL_commodity', 'custom', 'Custom Date'],
    ['transaction_equity', 'custom', 'custom'],
  ])('of %s stays as picked, under the word of the last load', async (type, onFocus, onPull) => {
    const { reader, sends } = open(type);
    await sends('first');
    const may = { fromDate: '05 May 2024', toDate: '10 May 2024' };
    reader.choosePeriod(may);
    expect(await sends('retry')).toMatchObject([{ dateFilter: 'custom', ...may }]);
    expect(await sends('focus')).toMatchObject([{ dateFilter: onFocus, ...may }]);
    expect(await sends('pull')).toMatchObject([{ dateFilter: onPull, ...may }]);
    reader.choose(choice('Ascending'));
    expect(await sends('retry')).toMatchObject([{ dateFilter: onPull, ...may }]);
    expect(reader.sharing().email.filterObj).toMatchObject({
      dateFilter: onPull,
      ...may,
      sortBy: 'Quantity',
    });
  });

  const ranged = ALL.filter((each) => each.period === 'range' && !each.followsReply);
  it.each(ranged.map(({ type }) => type))(
    'of %s goes with a filter, the e-mail and the download, also before its rows have come',
    async (type) => {
      const { reader, server, sends } = open(type);
      const filterAndShare = async (range: object) => {
        const period = { dateFilter: expect.stringMatching(/^custom/i), ...range };
        reader.choose(choice('Ascending', ['Loss']));
        expect(reader.sharing()).toMatchObject({
          email: { filterObj: period },
          download: { filterObj: period },
        });
        expect(await sends('query')).toMatchObject([period, 'failed']);
        expect(reader.sharing().email.filterObj).toMatchObject(period);
      };
      server.reply = () => undefined;
      // The client had left before the filter list came, and returns.
      await sends('focus');
      await filterAndShare(YEAR);
      const may = { fromDate: '05 May 2024', toDate: '10 May 2024' };
      reader.choosePeriod(may);
      await filterAndShare(may);
      await sends('retry');
      await filterAndShare(may);
    },
  );

  it.each([
    ['realisedPnL_equity', { dateFilter: 'custom', ...YEAR }],
    ['tax_equity', { dateFilter: 'This year', ...NO_DATES }],
  ])('of %s goes with a filter also if the list has come later than the rows', async (type, period) => {
    const { reader, server, sends } = open(type);
    server.filterList = undefined;
    await sends('first');
    await sends('pull');
    server.filterList = listWith(type);
    server.reply = () => undefined;
    await sends('pull');
    reader.choose(choice('Ascending'));
    expect(await sends('query')).toMatchObject([period, 'failed']);
  });

  it('of a tax report keeps the dates of a custom one, and starts over on a return', async () => {
    const { reader, server, sends } = open('tax_equity');
    const dates = { fromDate: '02/05/2024', toDate: '09/05/2024' };
    server.reply = () => ({ advancedFilter: { dateFilter: dates } });
    await sends('first');
    expect(await sends('pull')).toMatchObject([{ dateFilter: 'This year', ...NO_DATES }]);
    reader.choosePeriod({ dateFilter: 'custom' });
    expect(await sends('retry')).toMatchObject([{ dateFilter: 'custom', ...NO_DATES }]);
    expect(await sends('pull')).toMatchObject([{ dateFilter: 'custom', ...dates }]);
    expect(reader.sharing().download.filterObj).toMatchObject(dates);

    expect(await sends('focus')).toMatchObject([{ dateFilter: 'This year', ...NO_DATES }]);
  });

  it.each(['resume', 'online', 'written'] as const)(
    'that the client has chosen is still theirs after a failure, and when a load follows by itself (%s)',
    async (reason) => {
      const { reader, server, sends } = open('tax_equity');
      await sends('first');
      reader.choosePeriod({ dateFilter: 'Last year' });
      server.reply = () => undefined;
      expect(await sends('query')).toMatchObject([{ dateFilter: 'Last year' }, 'failed']);
      expect(await sends(reason)).toMatchObject([{ dateFilter: 'Last year' }, 'failed']);
      expect(await sends('query')).toMatchObject([{ dateFilter: 'Last year' }, 'failed']);
    },
  );

  it('above a report stays that of its rows until others have come, as do the e-mail and the download', async () => {
    const { reader, server, sends } = open('tax_equity');
    const shown = () => {
      const { dateFilter } = reader.getSnapshot().period;
      expect(reader.sharing().email.filterObj.dateFilter).toBe(dateFilter);
      return dateFilter;
    };
    await sends('first');
    reader.choosePeriod({ dateFilter: 'Last year' });
    await sends('query');
    server.reply = () => {
      expect(shown()).toBe('Last year');
      return undefined;
    };
    expect(await sends('focus')).toMatchObject([{ dateFilter: 'This year' }, 'failed']);
    expect(shown()).toBe('Last year');
    server.reply = () => ({});
    await sends('focus');
    expect(shown()).toBe('This year');

    // Once the rows are gone, it is that of those which are on their way.
    reader.choosePeriod({ dateFilter: 'Last year' });
    await sends('query');
    server.reply = () => undefined;
    await sends('pull');
    let meanwhile: string | undefined;
    server.reply = () => {
      meanwhile = shown();
      return {};
    };
    await sends('focus');
    expect(meanwhile).toBe('This year');
  });

  it('that a reply moves is loaded once more, never in a chain', async () => {
    const { server, sends } = open('contractNote_equity');
    let day = 10;
    server.reply = () => ({
      advancedFilter: {
        dateFilter: { fromDate: `${day++}/05/2024`, toDate: '31/05/2024' },
        optedFilterBy: ['NSE'],
        optedSortBy: 'Date',
        optedSortOrder: 'Default order',
      },
    });
    expect(await sends('first')).toMatchObject([
      'filters',
      YEAR,
      { fromDate: '10 May 2024', filterBy: [], sortBy: 'Date', sortOrder: 'Default order' },
    ]);
    expect(await sends('pull')).toMatchObject([{ filterBy: ['NSE'] }, { filterBy: [] }]);
    expect(await sends('retry')).toMatchObject([{ filterBy: [] }, {}]);
  });
});

describe('the selection', () => {
  it.each([
    ['realisedPnL_equity', ['equity', '', ''], ['Equity', 'Descending', '']],
    ['realisedPnL_currency', ['Currency', 'Default order', 'Quantity'], ['Currency', '', '']],
    ['unRealisedPnLEquity', ['equity', 'Default order', ''], ['Equity', '', '']],
    ['unRealisedPnLCommodity', ['Commodity', 'Default order', 'Quantity'], ['Commodity', '', '']],
    ['holdings', [undefined, '', ''], [undefined, '', '']],
    ['tax_commodity', ['commodity', '', ''], ['commodity', '', '']],
    ['transaction_currency', ['currency', '', 'Quantity'], ['currency', '', '']],
  ])('"Default order" in %s: when applied, and later', async (type, applied, later) => {
    const { reader, sends } = open(type);
    const words = ([segmentType, sortOrder, sortBy]: unknown[]) => [{ segmentType, sortOrder, sortBy }];
    await sends('first');
    reader.choose(choice('Default order'));
    expect(await sends('retry')).toMatchObject(words(applied));
    expect(await sends('pull')).toMatchObject(words(later));
  });

  const usual = ALL.filter((each) => !each.pullClearsSelection && !each.sharedWhole && !each.followsReply);
  it.each(usual.map(({ type }) => type))(
    'of %s goes with every load, the e-mail and the download, until it is cleared',
    async (type) => {
      const { reader, sends } = open(type);
      const tagged = { filterBy: ['Loss'] };
      await sends('first');
      reader.choose(choice('Default order', ['Loss']));
      for (const reason of ['retry', 'pull', 'focus'] as const)
        expect(await sends(reason)).toMatchObject([tagged]);
      expect(reader.sharing()).toMatchObject({
        email: { filterObj: tagged },
        download: { filterObj: tagged },
      });
      expect(await open(type).sends('first')).toMatchObject([tagged]);

      reader.store({});
      expect(await sends('focus')).toMatchObject([{ filterBy: [] }]);
      expect(reader.sharing().email.filterObj.filterBy).toEqual([]);
    },
  );

  it('of the holdings narrows the rows, but neither the e-mail nor the download', async () => {
    const { reader, sends } = open('holdings');
    await sends('first');
    reader.choose(choice('Ascending', ['Mid Cap']));
    expect(await sends('retry')).toMatchObject([{ filterBy: ['Mid Cap'], sortBy: 'Quantity' }]);
    expect(reader.sharing()).toMatchObject({
      email: { filterObj: { filterBy: [], sortOrder: '', sortBy: '' } },
      download: { filterObj: { filterBy: [] } },
    });
  });

  it('of the commodity ledger ends with a pull, but not with an apply, another try or a return', async () => {
    const { reader, server, sends } = open('ledger_commodity');
    await sends('first');
    reader.choose(choice('Default order', ['Bills']));
    server.reply = () => undefined;
    expect(await sends('retry')).toMatchObject([{ filterBy: ['Bills'] }, 'failed']);
    server.reply = () => ({});
    expect(await sends('retry')).toMatchObject([{ filterBy: ['Bills'] }]);
    expect(await sends('focus')).toMatchObject([{ filterBy: ['Bills'] }]);
    expect(await sends('pull')).toMatchObject([{ filterBy: [] }]);
    expect(rootStore.getState().reportStore.selections.ledger_commodity).toEqual({});
  });

  it('of realised shares changes the spelling of their segment', async () => {
    rootStore.dispatch(storeReportSelection('realisedPnL_equity', choice('Ascending')));
    expect(await open('realisedPnL_equity').sends('first')).toMatchObject([
      'filters',
      { segmentType: 'equity', sortOrder: 'Ascending' },
    ]);
  });
});
