import { setTimeout as sleep } from 'node:timers/promises';
import { format } from 'node:util';
import { afterEach, beforeEach, expect, jest } from '@jest/globals';
import type { ClientKind, describeClient } from '@sandbox/clients/accounts';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react-native/pure';
import { Profiler } from 'react';
import { AppRegistry, type AppStateStatus, DeviceEventEmitter, StyleSheet } from 'react-native';
import { baseUrl } from '@/platform/baseUrl';
import { navigationRef } from '@/services/navigation';
import { forgetApp } from '@/services/session/endSession';
import { streamingManager } from '@/services/streaming/manager';
import type { Name, Step } from '../../support/steps';
import { device } from './device';

type TestClient = ReturnType<typeof describeClient>;
type Element = typeof screen.root;

const registered = jest.spyOn(AppRegistry, 'registerComponent');
require('../../../index');
const App = registered.mock.lastCall?.[1]();

/** Ample, since a busy machine is no fault of the app. */
const PATIENCE = 30_000;
const WINDOW = { x: 0, y: 0, width: 390, height: 844 };

/** Errors that a phone would show as a red box, or the app as its failed view. */
const complaints = new Set<string>();
let drawn: ReturnType<typeof render> | undefined;

interface Drawing {
  type: string;
  props: { d?: string; keyboardShouldPersistTaps?: string };
  children: (Drawing | string)[] | null;
}

/**
 * A browser shows a text outside a `Text`, as in `{count && …}`, and passes over a broken path; a phone throws. And only a
 * phone's lists may take the first tap for themselves while the keyboard is open.
 */
function check({ type, props, children }: Drawing): void {
  if (type === 'Text' || type === 'TextInput') return;
  if (type === 'RCTScrollView' && props.keyboardShouldPersistTaps !== 'handled')
    complaints.add('The first tap in a list would only close the keyboard');
  if (props.d && /NaN|Infinity|undefined/.test(props.d)) complaints.add(`${type} gets the path ${props.d}`);
  for (const child of children ?? []) {
    if (typeof child === 'string') complaints.add(`"${child}" stands in a ${type}, outside a Text`);
    else check(child);
  }
}

const checkDrawing = () => check({ type: 'window', props: {}, children: [drawn?.toJSON() ?? []].flat() });

beforeEach(() => {
  complaints.clear();
  jest.spyOn(console, 'error').mockImplementation(
    (...words) =>
      void complaints.add(
        format(...words)
          .split('\n', 8)
          .join('\n'),
      ),
  );
});

afterEach(async () => {
  phone.close();
  streamingManager.stop();
  await forgetApp();
  device.appState = 'active';
  expect([...complaints]).toEqual([]);
});

const measured = new WeakSet<object>();

/** There is no layout, so lists and pagers that wait for their size get that of the screen. */
function layOut(): void {
  for (const view of screen.UNSAFE_root.findAll(
    // Reading the props climbs the whole tree, so the type is asked first.
    (each: Element) => typeof each.type === 'string' && each.props.onLayout,
  )) {
    if (measured.has(view)) continue;
    measured.add(view);
    view.props.onLayout({ nativeEvent: { layout: WINDOW }, persist() {} });
    view.props.onContentSizeChange?.(WINDOW.width, WINDOW.height);
  }
}

/** Waits until the check passes. A complaint ends the wait at once. */
export async function eventually<Result>(check: () => Result): Promise<Result> {
  const deadline = Date.now() + PATIENCE;
  for (;;) {
    expect([...complaints]).toEqual([]);
    try {
      layOut();
      return check();
    } catch (error) {
      if (Date.now() > deadline)
        throw new Error(`${String(error).slice(0, 300)}\n\nIn sight: ${textsInSight()}`);
    }
    await sleep(100);
  }
}

const textsInSight = () =>
  screen
    .queryAllByText(/./)
    .map(({ props }) => [props.children].flat().join(''))
    .join(' | ');

/** False for everything under a loader. */
function takesTouches(view: Element | null): boolean {
  if (!view) return true;
  const { pointerEvents = StyleSheet.flatten(view.props.style)?.pointerEvents } = view.props;
  return pointerEvents !== 'none' && takesTouches(view.parent);
}

/** iOS passes touches by anything fainter. */
const isSeen = ({ props }: Element) => Math.fround(StyleSheet.flatten(props.style)?.opacity ?? 1) >= 0.01;

/** Instead of the `getAllBy` queries, which print the whole tree when nothing is found. */
function first(found: Element[], name: Name): Element {
  if (!found[0]) throw new Error(`"${name}" is missing`);
  return found[0];
}

export const press = (view: Element) => fireEvent.press(view, { nativeEvent: {} });

async function desk<Answer>(name: string, data: object): Promise<Answer> {
  const response = await fetch(`${baseUrl}/desk/${name}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(data),
  });
  if (!response.ok) throw new Error(`The desk refused: ${await response.text()}`);
  return response.json();
}

/** The app on an Android phone or an iPhone. If there are several elements with one name, takes the first. */
export const phone = {
  start(): void {
    if (!App) throw new Error('The start file has registered no app');
    drawn = render(
      <Profiler id="app" onRender={checkDrawing}>
        <App />
      </Profiler>,
    );
    // The app continues on its own, with replies and prices for which no test waits.
    Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  },

  /** Logs in with a new client and enables biometric login. */
  async enter(kind: ClientKind = 'plain'): Promise<TestClient> {
    const client = await desk<TestClient>('clients', { road: kind });
    phone.start();
    await phone.type('Login ID', client.loginID);
    await phone.type('Password', client.password);
    await phone.tap('LOGIN');
    await phone.tap('ENABLE NOW');
    await phone.see('MY WATCHLIST');
    return client;
  },

  /** Android's back key. */
  pressBack: () => act(() => DeviceEventEmitter.emit('hardwareBackPress')),

  /** Unmounts the app but keeps its code, as Android does to save memory. */
  close(): void {
    drawn = undefined;
    cleanup();
  },

  /** Calls the desk. */
  turn: (name: string, data: object = {}) => desk<unknown>(name, data),

  see: (text: Name) => eventually(() => first(screen.queryAllByText(text), text)),

  async tap(name: Name, role = 'button', group?: string): Promise<void> {
    // The drawer stays hidden here: only its animation, which is native, would show it.
    const includeHiddenElements = role === 'menuitem';
    const isNamed = (view: Element) => within(view).queryByText(name, { includeHiddenElements }) !== null;
    const found = await eventually(() => {
      const area = group ? within(first(screen.queryAllByLabelText(group), group)) : screen;
      const named = includeHiddenElements
        ? area.queryAllByRole(role, { disabled: false, includeHiddenElements }).filter(isNamed)
        : area.queryAllByRole(role, { name, disabled: false });
      const target = named.find(takesTouches);
      if (!target) throw new Error(`"${name}" is missing or takes no touches`);
      return target;
    });
    press(found);
  },

  async type(label: Name, text: string): Promise<void> {
    const field = await eventually(() => first(screen.queryAllByLabelText(label).filter(isSeen), label));
    fireEvent.changeText(field, text);
  },

  /** Waits until no call is pending for a moment. */
  async settle(): Promise<void> {
    let calmLooks = 0;
    await eventually(() => {
      calmLooks = device.callsOnTheirWay === 0 ? calmLooks + 1 : 0;
      expect(calmLooks).toBeGreaterThan(2);
    });
  },

  /** Opens an entry of the side menu, if necessary after the one that expands it. */
  async choose(...entries: string[]): Promise<void> {
    await phone.tap('Menu');
    for (const entry of entries) await phone.tap(entry, 'menuitem');
  },

  async walk(...parts: Step[][]): Promise<void> {
    for (const step of parts.flat()) {
      if ('see' in step) await phone.see(step.see);
      else if ('fill' in step) await phone.type(step.fill, step.text);
      else await phone.tap(step.tap, step.role, step.group);
    }
  },

  route: () => (navigationRef.getCurrentRoute() as { name: string } | undefined)?.name,

  /** Moves the app to the background or back. */
  become(state: AppStateStatus): void {
    act(() => device.become(state));
  },
};
