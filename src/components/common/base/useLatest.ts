import { type RefObject, useRef } from 'react';

/**
 * A ref with the value of the latest render, for effects and callbacks that mustn't restart when it changes. Used
 * instead of React's `useEffectEvent`, which can keep an old value inside `memo`.
 */
export function useLatest<Value>(value: Value): Readonly<RefObject<Value>> {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
