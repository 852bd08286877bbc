import { beforeEach, expect, test, vi } from 'vitest';
import type { RequestOptions } from '@/services/api/placeRequest';
import type { InlineChartReply } from '@/services/watchlists/watchlistCalls';
import type { SymbolRecord } from '@/utils/symbols';
import { InlineCharts } from './InlineCharts';

interface Sent {
  symbolToken: string;
  answer: RequestOptions<InlineChartReply>;
}

const sent: Sent[] = [];
const canceled: string[] = [];
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (
    _: unknown,
    { symObj }: { symObj: SymbolRecord },
    answer: RequestOptions<InlineChartReply>,
  ) => {
    sent.push({ symbolToken: symObj.symbolToken, answer });
    return { cancel: () => canceled.push(symObj.symbolToken) };
  },
}));

const [A, B, C] = ['A', 'B', 'C'].map((symbolToken) => ({ symbolToken }) as SymbolRecord) as [
  SymbolRecord,
  SymbolRecord,
  SymbolRecord,
];
const asked = () => sent.map(({ symbolToken }) => symbolToken).join('');

beforeEach(() => {
  vi.useFakeTimers();
  sent.length = 0;
  canceled.length = 0;
});

test('asks for a chart once, until the list is loaded again later', () => {
  const charts = new InlineCharts();
  charts.ask([]);
  charts.ask([A, B]);
  sent[0]?.answer.onFailure({ kind: 'refused' });
  charts.ask([B, C]);
  charts.renew();
  charts.ask([A]);
  expect(asked()).toBe('ABC');
  vi.advanceTimersByTime(1000);
  charts.renew();
  expect(asked()).toBe('ABCA');
});

test('keeps what of a reply can be drawn, and 0 for a previous close that is missing', () => {
  const charts = new InlineCharts();
  charts.ask([A]);
  const data = { symObj: A, dataPoints: ['1,234.5', null, 1235, ''] } as unknown as InlineChartReply;
  sent[0]?.answer.onSuccess({ data });
  expect(charts.chartOf('A')).toEqual({ dataPoints: [1234.5, 1235], prevClose: 0 });
});

test('drops the unanswered calls of rows that are out of view, and asks again when they are back', () => {
  const charts = new InlineCharts();
  charts.ask([A, B]);
  charts.ask([B, C]);
  expect(canceled).toEqual(['A']);
  charts.ask([]);
  charts.ask([A]);
  expect([canceled.join(''), asked()]).toEqual(['ABC', 'ABCA']);
});

test('tries again after a lost connection, not after a refusal', () => {
  const charts = new InlineCharts();
  charts.ask([A, B]);
  sent[0]?.answer.onFailure({ kind: 'network' });
  sent[1]?.answer.onFailure({ kind: 'refused', infoID: 'EGN004' });
  charts.ask([A, B]);
  expect(asked()).toBe('ABA');
});

test('tells the row of the chart alone', () => {
  const charts = new InlineCharts();
  const rowOfA = vi.fn();
  const rowOfB = vi.fn();
  charts.subscribe('A', rowOfA);
  charts.subscribe('B', rowOfB);
  charts.ask([A, B]);
  sent[1]?.answer.onSuccess({
    data: { symObj: B, dataPoints: [1, 2], prevClose: 1, market: 'NSE', dayMin: 1, dayMax: 2 },
  });
  expect([rowOfA.mock.calls.length, rowOfB.mock.calls.length]).toEqual([0, 1]);
  expect(charts.chartOf('B')).toEqual({ dataPoints: [1, 2], prevClose: 1 });
});
