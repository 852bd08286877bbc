import type { UnknownAction } from '@reduxjs/toolkit';

type ActionCreator<Args extends unknown[]> = ((...args: Args) => UnknownAction) & { type: string };

/** A function that builds an action's record; it carries the action's type text. */
export function makeAction<Args extends unknown[] = []>(
  type: string,
  payload?: (...args: Args) => object,
): ActionCreator<Args> {
  return Object.assign((...args: Args) => ({ ...payload?.(...args), type }), { type });
}

/** One part of the store: its first record, and the actions that make a new record of it. */
export function makeSlice<State extends object>(initial: State) {
  const effects = new Map<string, (state: State, action: UnknownAction) => State>();

  /** An action for one field. */
  function sets<Field extends keyof State & string>(field: Field, type: string) {
    effects.set(type, (state, action) => ({ ...state, [field]: action[field] }));
    return makeAction(type, (value: State[Field]) => ({ [field]: value }));
  }

  /** An action for several fields, or for fixed values: what it carries goes into the fields of the same names. */
  function replaces<Args extends unknown[], Field extends keyof State>(
    type: string,
    fields: (...args: Args) => Pick<State, Field>,
  ) {
    effects.set(type, (state, { type: _, ...carried }) => ({ ...state, ...carried }));
    return makeAction(type, fields);
  }

  /** An action whose payload has to be worked into the fields that change. */
  function changes<Args extends unknown[], Payload extends object>(
    type: string,
    payload: (...args: Args) => Payload,
    change: (payload: Payload, state: State) => Partial<State>,
  ) {
    effects.set(type, (state, action) => ({ ...state, ...change(action as unknown as Payload, state) }));
    return makeAction(type, payload);
  }

  /** These actions bring the first record back. */
  function resetsOn(actions: { type: string }[]) {
    for (const { type } of actions) effects.set(type, () => initial);
  }

  /** Another slice's action sets these fields too. */
  function follows({ type }: { type: string }, fields: Partial<State>) {
    effects.set(type, (state) => ({ ...state, ...fields }));
  }

  function reducer(state: State = initial, action: UnknownAction): State {
    return effects.get(action.type)?.(state, action) ?? state;
  }

  return { sets, replaces, changes, resetsOn, follows, reducer };
}
