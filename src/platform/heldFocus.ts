/** On a phone a window leaves the focus alone. */
export function holdFocus(): () => void {
  return () => {};
}

export function takeFocus(_window: unknown): void {}
