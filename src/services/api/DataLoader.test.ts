import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import { ask, askWhole } from './ask';
import { askAndKeepTime } from './askAndKeepTime';
import { DataLoader, type DataSource, type Load } from './DataLoader';
import { KeptReply } from './KeptReply';
import type { LoadReason } from './loaded';
import { placeRequest, type RequestFailure, type RequestOptions } from './placeRequest';
import { serverCall } from './serverCall';
import { AFTER_ABSENCE, type ReloadTrigger, Visits } from './Visits';

interface Sent {
  what: string;
  answer: RequestOptions<string[]>;
  canceled: boolean;
}

const phone = vi.hoisted(() => ({
  sent: [] as Sent[],
  appStateListeners: [] as ((state: string) => void)[],
  appState: (state: string) => {
    for (const listener of phone.appStateListeners) listener(state);
  },
  online: undefined as (() => void) | undefined,
}));

/** Calls whose answers the test gives, in any order. */
vi.mock('./placeRequest', () => ({
  placeRequest: (_: unknown, { what }: Sent, answer: Sent['answer']) => {
    const call = { what, answer, canceled: false };
    phone.sent.push(call);
    return {
      cancel: () => {
        call.canceled = true;
        answer.onFailure({ kind: 'canceled' });
      },
    };
  },
}));
vi.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppStateChange: (listener: (state: string) => void) => {
    phone.appStateListeners.push(listener);
    return () => {
      phone.appStateListeners = phone.appStateListeners.filter((other) => other !== listener);
    };
  },
}));
vi.mock('@/platform/network', () => ({
  onReconnect: (listener: () => void) => {
    phone.online = listener;
    return () => (phone.online = undefined);
  },
}));

const call = serverCall<{ what: string }, string[]>('/Rows');
const NO_DATA: RequestFailure = { kind: 'refused', infoID: 'EGN004' };
const REFUSAL: RequestFailure = { kind: 'refused', infoID: 'EGN002', resp: { data: ['count'] } };
const TIME_OUT: RequestFailure = { kind: 'timeout' };
const DAY = 24 * 60 * 60 * 1000;

// Never run: the test is that none of it compiles, since only a call's entry says what the call takes.
void function refusedByTheTypeCheck(load: Load) {
  const order = serverCall<{ side: 'BUY' | 'SELL' }, string[]>('/Order');
  // @ts-expect-error
  placeRequest(order, { side: 'nonsense' }, { onSuccess() {}, onFailure() {} });
  // @ts-expect-error
  ask(order, { side: 'nonsense' });
  // @ts-expect-error
  askWhole(order, { side: 'nonsense' });
  // @ts-expect-error
  load.ask(order, { side: 'nonsense' });
  // @ts-expect-error
  load.askWhole(order, { side: 'nonsense' });
  // @ts-expect-error
  askAndKeepTime(load, order, { side: 'nonsense' });
};

type Source = Partial<DataSource<string[], string>>;

let loader: DataLoader<string[], string>;

function make(source: Source = {}) {
  loader = new DataLoader<string[], string>(
    {
      load: ({ ask, reason }, query) => ask(call, { what: `${reason}${query}` }),
      isEmpty: (rows) => rows.length === 0,
      ...source,
    },
    '',
  );
}

async function start(source: Source, answer?: string[] | RequestFailure) {
  make(source);
  loader.restart('first');
  if (answer) await give(answer);
}

async function give(answer: string[] | RequestFailure, to = phone.sent.length - 1) {
  if (Array.isArray(answer)) phone.sent[to]?.answer.onSuccess({ data: answer });
  else phone.sent[to]?.answer.onFailure(answer);
  await vi.advanceTimersByTimeAsync(0);
}

const asked = () => phone.sent.map(({ what }) => what).join(' ');
const shown = () => {
  const { state, data = [], pending } = loader.getSnapshot();
  return [state, data.join(''), pending].filter(Boolean).join(' ');
};

beforeEach(() => {
  phone.sent = [];
  // The first one is the app's, the others belong to visits.
  phone.appStateListeners.splice(1);
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('the newest load wins, whichever is answered last', async () => {
  await start({});
  loader.again('query');
  expect(phone.sent[0]?.canceled).toBe(true);
  await give(['new']);
  await give(['old'], 0);
  expect(shown()).toBe('data new');
});

test.each<[LoadReason, (reason: LoadReason) => void]>([
  ['pull', (reason) => loader.again(reason)],
  ['retry', (reason) => loader.restart(reason)],
])('whoever goes on pressing gets the answer to their first press: %s', async (reason, press) => {
  await start({}, ['a']);
  press(reason);
  press(reason);
  expect(asked()).toBe(`first ${reason}`);
  await give(['b']);
  expect(shown()).toBe('data b');
});

test('after an absence, a reply that several screens need is asked for anew', async () => {
  const rows = new KeptReply(({ ask }) => ask(call, { what: 'rows' }));
  await start({ load: ({ renewed }) => renewed(rows) });
  loader.again('resume');
  expect([asked(), phone.sent[0]?.canceled]).toEqual(['rows rows', true]);
});

test('"no data" takes away what is about something else, also after a failure', async () => {
  await start({ staysFor: 'NSE' }, ['a']);
  loader.source.staysFor = 'BSE';
  for (const [answer, outcome] of [
    [TIME_OUT, 'data a'],
    [NO_DATA, 'empty'],
  ] as const) {
    loader.again('focus');
    await give(answer);
    expect(shown()).toBe(outcome);
  }
});

test.each<[string, Source, string[] | RequestFailure, string]>([
  ['no rows', {}, [], 'empty'],
  ['no data', {}, NO_DATA, 'empty'],
  ['a refusal', {}, REFUSAL, 'failed'],
  ['a lost connection', {}, { kind: 'network' }, 'failed'],
  ['a refusal that means nothing there', { emptyInfoIDs: ['EGN002'] }, REFUSAL, 'empty'],
  ['no data, where that is a failure', { emptyInfoIDs: [] }, NO_DATA, 'failed'],
  ['a refusal with data', { fromRefusal: ({ resp }) => resp?.data as string[] }, REFUSAL, 'data count'],
  ['a reply that its reader trips over', { isEmpty: (rows) => (rows[5] as string).length > 0 }, [], 'failed'],
])('a first load answered with %s', async (_, source, answer, outcome) => {
  const told = { onFailure: vi.fn(), onRefusal: vi.fn() };
  await start({ ...source, ...told }, answer);
  expect(shown()).toBe(outcome);
  expect(told.onFailure).toHaveBeenCalledTimes(outcome === 'failed' ? 1 : 0);
  expect(told.onRefusal).toHaveBeenCalledTimes('infoID' in answer && !source.fromRefusal ? 1 : 0);
});

test.each<[string, Source, RequestFailure, string]>([
  ['a failure leaves the rows', {}, TIME_OUT, 'data a'],
  ['a failure that is to clear them does', { clearOn: () => true }, TIME_OUT, 'failed'],
  ['"no data" takes them away', {}, NO_DATA, 'empty'],
  ['"no data" leaves what may stay', { staysFor: 'NSE' }, NO_DATA, 'data a'],
  ['but not what is to be cleared', { staysFor: 'NSE', clearOn: () => true }, NO_DATA, 'empty'],
])('at a pull, %s', async (_, source, failure, outcome) => {
  await start(source, ['a']);
  loader.again('pull');
  expect(shown()).toBe('data a pull');
  await give(failure);
  expect(shown()).toBe(outcome);
});

test('what the app loads by itself leaves the rows when it fails, and what the client waits for', async () => {
  await start({ clearOn: () => true }, ['a']);
  for (const own of ['focus', 'resume', 'online', 'written', 'check'] as const) {
    loader.again(own);
    await give(TIME_OUT);
  }
  expect(shown()).toBe('data a');
  loader.again('pull');
  loader.again('resume');
  expect(shown()).toBe('data a pull');
});

const pick = (query: string) => {
  loader.choose(query);
  loader.again('query');
};
test.each<[number, string, () => void]>([
  [1, 'what the app loads by itself', () => loader.again('resume')],
  [1, 'a pull', () => loader.again('pull')],
  [2, 'another choice', () => pick('B')],
  [2, 'another choice, then a pull', () => [pick('B'), loader.again('pull')]],
  [2, 'a choice that is taken back', () => [pick('B'), pick('')]],
  [2, 'the same choice again', () => loader.again('update')],
])('only the answer to a choice takes the client to its start: round %i after %s', async (round, _, ask) => {
  await start({ goBack: () => {} }, ['a']);
  ask();
  await give(['b']);
  expect([shown(), loader.getSnapshot().round]).toEqual(['data b', round]);
});

describe('another query', () => {
  const goBack = vi.fn();
  it.each<[string, Source, string, string]>([
    ['starts from nothing', {}, 'loading query', 'failed'],
    ['may keep the old rows until its own have loaded', { keepData: true }, 'data a query', 'failed'],
    ['goes back to the old rows', { goBack }, 'data a query', 'data a'],
  ])('%s', async (_, source, meanwhile, afterFailure) => {
    await start(source, ['a']);
    loader.choose('B');
    loader.again('query');
    expect([shown(), asked()]).toEqual([meanwhile, 'first queryB']);
    await give(TIME_OUT);
    expect([shown(), loader.getSnapshot().superseded]).toEqual([afterFailure, false]);
    expect(loader.isFor('B')).toBe(!source.goBack);
  });

  it('tells the choice on the screen what it went back to', () => expect(goBack.mock.calls).toEqual([['']]));

  it('does not wait if the old rows serve it too, and stays chosen if its load fails', async () => {
    make({ goBack, serves: () => true });
    const visits = new Visits(loader);
    visits.begin({ reloadOn: [], cancelOnBlur: true, afterPause: false });
    await give(['a']);
    visits.choose('B');
    expect([shown(), asked()]).toEqual(['data a', 'first pollB']);
    // What is still shown may be older than the last answer.
    const isFresh = loader.catchUp();
    await give(TIME_OUT);
    expect([shown(), loader.isFor('B'), await isFresh]).toEqual(['data a', true, false]);
  });
});

test('one cancel stops a chain wherever it is, also between two calls', async () => {
  await start({
    load: async ({ ask }) => {
      const filters = await ask(call, { what: 'filters' }).catch(() => []);
      await new Promise((done) => setTimeout(done, 10));
      return ask(call, { what: `rows${filters}` });
    },
  });
  loader.again('focus');
  await give(['1']);
  loader.again('focus');
  await give(['2']);
  await vi.advanceTimersByTimeAsync(10);
  expect(asked()).toBe('filters filters filters rows2');
  loader.cancel();
  expect(phone.sent.at(-1)?.canceled).toBe(true);
});

test('a reply from before the client changed the data never undoes the change', async () => {
  await start({ pollEvery: 1000 }, ['a', 'b']);
  await vi.advanceTimersByTimeAsync(1000);
  loader.replace(() => ['b']);
  await give(['a', 'b'], 1);
  expect(shown()).toBe('data b');
  await give(['b', 'c']);
  expect(shown()).toBe('data bc');
});

describe('pages', () => {
  const paged: Source = {
    nextPage: (rows, { ask }) =>
      rows.includes('z')
        ? undefined
        : ask(call, { what: `after-${rows.at(-1)}` }).then((page) => [...rows, ...page]),
  };

  it.each([[NO_DATA], [['z']]])('come one at a time, again after a failure, until %j', async (end) => {
    await start(paged, ['a']);
    loader.loadMore();
    loader.loadMore();
    await give(['b']);
    loader.loadMore();
    await give(TIME_OUT);
    expect([shown(), loader.getSnapshot().pages]).toEqual(['data ab', 'failed']);
    loader.loadMore();
    await give(end);
    loader.loadMore();
    expect(asked()).toBe('first after-a after-b after-b');
    expect(loader.getSnapshot()).toMatchObject({ state: 'data', pages: 'ended' });
  });

  it('begin anew at a pull, which drops the one on its way and holds back the next', async () => {
    await start(paged, ['a']);
    loader.loadMore();
    loader.again('pull');
    loader.loadMore();
    await give(['b'], 1);
    await give(['n']);
    expect([asked(), shown()]).toEqual(['first after-a pull after-n', 'data n page']);
  });
});

describe('data that a write has outdated', () => {
  it.each([
    ['is read again before the client acts on it', ['b'], 'data b'],
    ['is known to be gone by a refusal that says so', NO_DATA, 'empty'],
    ['stays and says so if that fails', TIME_OUT, 'data a'],
  ])('%s', async (_, answer, outcome) => {
    await start({}, ['a']);
    loader.outdate('done');
    const isUpToDate = loader.catchUp();
    expect([shown(), loader.getSnapshot().outdated]).toEqual(['data a check', true]);
    await give(answer);
    expect([shown(), await isUpToDate]).toEqual([outcome, answer !== TIME_OUT]);
    expect(loader.getSnapshot().outdated).toBe(answer === TIME_OUT);
  });

  it.each(['done', 'unknown'] as const)(
    'is no part of what a refusal is turned into: after a write that ended as %s',
    async (end) => {
      const fromRefusal = vi.fn(() => ['made']);
      await start({ fromRefusal }, ['a']);
      loader.outdate(end);
      if (end === 'unknown') {
        loader.again('written');
        await give(['a']);
      }
      loader.again('update');
      await give(NO_DATA);
      expect(fromRefusal).toHaveBeenCalledExactlyOnceWith(NO_DATA, undefined);
    },
  );

  it('is looked at once more after a write without an answer, whatever was loaded or written meanwhile', async () => {
    await start({}, ['a']);
    loader.outdate('unknown');
    loader.again('written');
    await give(['a']);
    loader.outdate('done');
    expect(loader.getSnapshot().unsure).toBe(true);
    const isUpToDate = loader.catchUp();
    await give(['a']);
    expect([await isUpToDate, loader.getSnapshot()]).toMatchObject([true, { outdated: false, unsure: true }]);
    await vi.advanceTimersByTimeAsync(10_000);
    await give(['b']);
    expect([asked(), shown()]).toEqual(['first written check written', 'data b']);
    expect(loader.getSnapshot().unsure).toBe(false);
  });

  it('is no longer empty for sure, and nothing that was asked before the write counts', async () => {
    await start({}, []);
    loader.again('focus');
    loader.outdate('done');
    await give(['old']);
    expect(shown()).toBe('loading');
  });
});

test('what the client acts on was read in the last ten seconds, and since they came back', async () => {
  await start({}, ['a']);
  await vi.advanceTimersByTimeAsync(9000);
  expect(await loader.catchUp()).toBe(true);
  expect(asked()).toBe('first');
  phone.appState('background');
  phone.appState('active');
  for (const answer of [TIME_OUT, ['b']]) {
    const waiting = Promise.all([loader.catchUp(), loader.catchUp()]);
    await give(answer);
    expect(await waiting).toEqual(Array(2).fill(answer !== TIME_OUT));
  }
  await vi.advanceTimersByTimeAsync(11_000);
  void loader.catchUp();
  expect(asked()).toBe('first check check check');
});

describe('visits', () => {
  function visitsOf(source: Source, reloadOn: ReloadTrigger[], cancelOnBlur = true) {
    make(source);
    const visits = new Visits(loader);
    return (query = '') => {
      visits.choose(query);
      return visits.begin({ reloadOn, cancelOnBlur, afterPause: false });
    };
  }

  it('a write outdates the data at once, or for the next visit', async () => {
    make();
    const visits = new Visits(loader);
    const visit = () => visits.begin({ reloadOn: [], cancelOnBlur: true, afterPause: false });
    const leave = visit();
    visits.outdate('done');
    await give(['a']);
    leave();
    visits.outdate('done');
    expect(asked()).toBe('first written');
    visit();
    expect(asked()).toBe('first written focus');
  });

  it('outdated data whose load failed is loaded again when the connection or the app is back', async () => {
    make();
    const visits = new Visits(loader);
    visits.begin({ reloadOn: [], cancelOnBlur: true, afterPause: false });
    await give(['a']);
    visits.outdate('done');
    await give(TIME_OUT);
    phone.appState('active');
    await give(TIME_OUT);
    phone.online?.();
    await give(['b']);
    phone.online?.();
    phone.appState('active');
    expect([asked(), shown()]).toEqual(['first written resume online', 'data b']);
  });

  it('a load without an answer is asked for again when the connection or the app is back', async () => {
    visitsOf({}, [])();
    phone.online?.();
    phone.appState('active');
    expect(phone.sent.map(({ canceled }) => canceled)).toEqual([true, true, false]);
    await give(['a']);
    phone.online?.();
    expect([phone.sent.length, shown()]).toEqual([3, 'data a']);
    for (const reason of ['resume', 'pull'] as const) {
      loader.again(reason);
      phone.appState('active');
    }
    expect(asked()).toBe('first first first resume resume pull pull');
  });

  it('polls run only while the client is there and the app active, also after failures, which are told once', async () => {
    const onFailure = vi.fn();
    const leave = visitsOf({ pollEvery: 1000, onFailure }, [...AFTER_ABSENCE], false)();
    const answerAndWait = async (answer: string[] | RequestFailure) => {
      await give(answer);
      await vi.advanceTimersByTimeAsync(5000);
    };
    for (const answer of [['a'], TIME_OUT, TIME_OUT, NO_DATA]) await answerAndWait(answer);
    expect([asked(), shown()]).toEqual(['first poll poll poll poll', 'empty']);
    expect(onFailure).toHaveBeenCalledTimes(1);
    phone.appState('background');
    await answerAndWait(['b']);
    phone.appState('active');
    leave();
    await answerAndWait(['c']);
    expect([asked(), shown()]).toEqual(['first poll poll poll poll resume', 'data c']);
  });

  it('what is loaded once is asked again on the next day, and whatever stays open overnight', async () => {
    const visit = visitsOf({}, []);
    visit()();
    const leave = visit();
    await give(['a']);
    phone.appState('active');
    vi.setSystemTime(Date.now() + DAY);
    phone.appState('active');
    expect(loader.getSnapshot().outdated).toBe(true);
    await give(['b']);
    leave();
    visit()();
    vi.setSystemTime(Date.now() + DAY);
    visit();
    expect([asked(), shown()]).toEqual(['first focus resume focus', 'data b focus']);
  });

  it('what stays after "no data" is still marked as old if it is of an earlier day', async () => {
    visitsOf({ staysFor: 'NSE' }, [])();
    await give(['a']);
    vi.setSystemTime(Date.now() + DAY);
    phone.appState('background');
    phone.appState('active');
    await give(NO_DATA);
    expect([shown(), loader.getSnapshot()]).toMatchObject(['data a', { outdated: true, stale: true }]);
  });

  it('what is loaded once is asked again only for another query, or when it got no answer', async () => {
    const visit = visitsOf({}, []);
    visit()();
    let leave = visit();
    await give(TIME_OUT);
    leave();
    leave = visit();
    await give(['a']);
    leave();
    visit()();
    expect([asked(), shown()]).toEqual(['first focus focus', 'data a']);
    visit('other');
    expect(shown()).toBe('loading query');
  });
});
