import type { UnknownAction } from '@reduxjs/toolkit';

type ActionCreator<Args extends unknown[]> = ((...args: Args) => UnknownAction) & { type: string };

/** Creates an action creator with its `type`. */
export function makeAction<Args extends unknown[] = []>(
  type: string,
  payload?: (...args: Args) => object,
): ActionCreator<Args> {
  return Object.assign((...args: Args) => ({ ...payload?.(...args), type }), { type });
}

/** A slice of the store: its initial state and the actions that change it. */
export function makeSlice<State extends object>(initial: State) {
  const effects = new Map<string, (state: State, action: UnknownAction) => State>();

  /** An action for one field. */
  function sets<Field extends keyof State & string>(field: Field, type: string) {
    effects.set(type, (state, action) => ({ ...state, [field]: action[field] }));
    return makeAction(type, (value: State[Field]) => ({ [field]: value }));
  }

  /** An action that sets several fields. Its members have the names of the fields. */
  function replaces<Args extends unknown[], Field extends keyof State>(
    type: string,
    fields: (...args: Args) => Pick<State, Field>,
  ) {
    effects.set(type, (state, { type: _, ...carried }) => ({ ...state, ...carried }));
    return makeAction(type, fields);
  }

  /** An action whose payload is converted to the changed fields. */
  function changes<Args extends unknown[], Payload extends object>(
    type: string,
    payload: (...args: Args) => Payload,
    change: (payload: Payload, state: State) => Partial<State>,
  ) {
    effects.set(type, (state, action) => ({ ...state, ...change(action as unknown as Payload, state) }));
    return makeAction(type, payload);
  }

  /** These actions reset the slice to its initial state. */
  function resetsOn(actions: { type: string }[]) {
    for (const { type } of actions) effects.set(type, () => initial);
  }

  /** Sets these fields after an action of another slice. */
  function follows({ type }: { type: string }, fields: Partial<State>) {
    effects.set(type, (state) => ({ ...state, ...fields }));
  }

  function reducer(state: State = initial, action: UnknownAction): State {
    return effects.get(action.type)?.(state, action) ?? state;
  }

  return { sets, replaces, changes, resetsOn, follows, reducer };
}
