import { type RefObject, useRef } from 'react';

/**
 * The value of the latest render, for effects and callbacks that mustn't start anew when it changes. In place of
 * React's `useEffectEvent`, which keeps an old value inside `memo`.
 */
export function useLatest<Value>(value: Value): Readonly<RefObject<Value>> {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
