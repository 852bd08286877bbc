import { beforeEach, expect, test, vi } from 'vitest';
import type { LoadReason } from '@/services/api/loaded';
import type { RequestOptions } from '@/services/api/placeRequest';
import type { MarketFilterEntry, SegmentType } from '@/utils/marketFilters';
import { MARKET_FILTERS } from '../filterLists';
import { SectionLoader } from './SectionLoader';

/** Calls whose answers the test gives, in any order. */
const sent = vi.hoisted(() => [] as { name: string; data: object; answer: RequestOptions<object> }[]);
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: ({ path }: { path: string }, data: object, answer: RequestOptions<object>) => {
    sent.push({ name: path.split('/')[2] ?? '', data, answer });
    return { cancel: () => answer.onFailure({ kind: 'canceled' }) };
  },
}));
beforeEach(() => {
  vi.useRealTimers();
  sent.length = 0;
});

const callsTo = (name: string) => sent.filter((call) => call.name === name);

/** Answers the newest call of this name, or an earlier one; without data it fails. */
async function reply(name: string, data?: object, place = -1): Promise<void> {
  const call = callsTo(name).at(place);
  if (!call) throw new Error(`${name} wasn't asked for`);
  if (data) call.answer.onSuccess({ data } as never);
  else call.answer.onFailure({ kind: 'timeout' });
  await new Promise((resolve) => setTimeout(resolve));
}

const OI = 'OIAnalysisOverview';
const ROLLOVER = 'RolloverAnalysisOverview';
const rowsOf = (symbol: string) => [{ symObj: { symbol } }];
const opting = (optedFilter: string) => ({ filterList: ['A', 'B', 'C'], optedFilter });
const FILTERS: MarketFilterEntry[] = [
  { type: 'oiAnalysis', categoryFilter: opting('B') },
  { type: 'rolloverAnalysis', categoryFilter: opting('B'), instrumentFilter: opting('C') },
  { type: 'fiiDiiData', categoryFilter: opting('C') },
];

async function loaded(segmentType: SegmentType, marketFilter = FILTERS) {
  const loader = new SectionLoader(segmentType);
  loader.load('pull');
  await reply('FilterList', { marketFilter });
  return loader;
}

test.each([
  ['Equity', ['FIIDIIDataOverview {"category":"C"}']],
  [
    'Derivative',
    [
      `${OI} {"segmentType":"Derivative","category":"B"}`,
      `${ROLLOVER} {"segmentType":"Derivative","instrument":"C","category":"B"}`,
    ],
  ],
  ['Currency', []],
  ['Commodity', [`${OI} {"segmentType":"Commodity","category":"A"}`]],
] as const)('the filter list of %s is kept, and brings the page its own panels', async (segment, panels) => {
  await loaded(segment);
  const following = sent.slice(segment === 'Equity' ? 16 : 6);
  expect(following.map(({ name, data }) => `${name} ${JSON.stringify(data)}`)).toEqual(panels);
  expect(MARKET_FILTERS[segment].getSnapshot()).toEqual(FILTERS);
});

test('a pull ends with the section that the page waits for', async () => {
  const loader = await loaded('Derivative');
  await reply(OI, { oiAnalysisData: rowsOf('X') });
  expect(loader.getSnapshot().pending).toBe('pull');
  await reply(ROLLOVER);
  expect(loader.getSnapshot().pending).toBeUndefined();
});

test('without a category nothing is asked, and the pull still ends', async () => {
  const loader = await loaded('Commodity', [
    { type: 'oiAnalysis', categoryFilter: { filterList: [], optedFilter: 'A' } },
  ]);
  expect(callsTo(OI)).toEqual([]);
  for (const { name } of sent.slice(0, 5)) await reply(name);
  expect(loader.getSnapshot().pending).toBeUndefined();
});

test('a reply without rows brings no panel; a failure brings it empty', async () => {
  const loader = await loaded('Equity');
  await reply('CorporateActionsOverview', { corpActions: [] });
  await reply('ResultsListOverview');
  await reply('FIIDIIDataOverview', { fiiDiiData: [] });
  expect(loader.getSnapshot().data).toEqual({ actions: null, results: [], fiiDii: { chart: undefined } });
});

test('the newest choice wins, and an overtaken request does not end its wait', async () => {
  const loader = await loaded('Derivative');
  await reply(OI, { oiAnalysisData: rowsOf('of B') });
  loader.chooseOI({ category: opting('A') });
  loader.chooseOI({ category: opting('C') });
  await reply(OI, { oiAnalysisData: rowsOf('of A') }, -2);
  expect(loader.getSnapshot()).toMatchObject({
    picked: { oi: { category: opting('C') } },
    data: { oi: { rows: rowsOf('of B') } },
  });
  await reply(OI, { oiAnalysisData: rowsOf('of C') });
  expect(loader.getSnapshot().data.oi).toEqual({ category: opting('C'), rows: rowsOf('of C') });
});

test('what the app loads by itself leaves choices and sections, also when it fails', async () => {
  const loader = await loaded('Derivative');
  loader.chooseOI({ category: opting('A') });
  await reply(OI, { oiAnalysisData: rowsOf('of A') });
  await reply(ROLLOVER, { rolloverAnalysisData: rowsOf('of B') });
  const shown = loader.getSnapshot();
  loader.load('resume');
  await reply('FilterList', { marketFilter: FILTERS });
  expect(callsTo(OI).at(-1)?.data).toMatchObject({ category: 'A' });
  await reply(OI);
  await reply(ROLLOVER);
  expect(loader.getSnapshot()).toEqual(shown);

  loader.load('focus');
  loader.chooseOI({ category: opting('C') });
  await reply('FilterList', { marketFilter: FILTERS });
  await reply(OI);
  expect(loader.getSnapshot().data.oi).toEqual({ category: opting('C'), rows: [] });
});

test('a pull brings back the preselected options once it has loaded, but not over a newer choice', async () => {
  const loader = await loaded('Derivative');
  const categoryAfter = async (reason: LoadReason) => {
    loader.load(reason);
    await reply('FilterList', { marketFilter: FILTERS });
    return callsTo(OI).at(-1)?.data;
  };
  loader.chooseOI({ category: opting('A') });
  loader.notePull();
  await reply(OI, { oiAnalysisData: rowsOf('of A') });
  expect(loader.getSnapshot().data.oi).toEqual({ category: opting('A'), rows: rowsOf('of A') });
  // The indices have failed, and the network is back.
  expect(await categoryAfter('online')).toMatchObject({ category: 'A' });
  loader.notePull();
  expect(await categoryAfter('pull')).toMatchObject({ category: 'B' });
  loader.notePull();
  loader.chooseOI({ category: opting('C') });
  expect(await categoryAfter('pull')).toMatchObject({ category: 'C' });
});

test('while the indices are awaited, lost calls are sent again, but not those of a slow line', () => {
  vi.useFakeTimers();
  const loader = new SectionLoader('Currency');
  const sentIn = (milliseconds: number) => {
    sent.length = 0;
    vi.advanceTimersByTime(milliseconds);
    return sent.length;
  };
  loader.load('first', 4000);
  const stop = loader.makeWay();
  expect([6000, 4000, 60_000].map(sentIn)).toEqual([0, 6, 0]);
  stop();
  // The indices have come at last. Nothing on its way is older.
  loader.load('pull', 70_000);
  expect(sent).toEqual([]);
});

test('a section of yesterday is gone before today’s has loaded, or failed to', async () => {
  const loader = await loaded('Derivative');
  await reply(OI, { oiAnalysisData: rowsOf('of B') });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 60 * 60 * 1000 });
  loader.load('resume');
  vi.useRealTimers();
  expect(loader.getSnapshot()).toEqual({ data: {}, pending: 'first', picked: {} });
  await reply('FilterList', { marketFilter: FILTERS });
  await reply(OI);
  expect(loader.getSnapshot().data.oi?.rows).toEqual([]);
});

test('leaving keeps rows with their choice; the same reply again changes nothing', async () => {
  const loader = await loaded('Derivative');
  await reply(OI, { oiAnalysisData: rowsOf('of B') });
  const { data } = loader.getSnapshot();
  loader.chooseOI({ category: opting('A') });
  loader.cancel();
  await reply(OI, { oiAnalysisData: rowsOf('late') });
  expect(loader.getSnapshot()).toEqual({ data, picked: {} });

  loader.load('focus');
  await reply('FilterList', { marketFilter: FILTERS });
  await reply(OI, { oiAnalysisData: rowsOf('of B') });
  expect(loader.getSnapshot().data).toBe(data);
});
