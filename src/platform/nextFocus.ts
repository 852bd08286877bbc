/** On a phone a closing window leaves the focus alone. */
export function awaitNextFocus(): () => void {
  return () => {};
}
