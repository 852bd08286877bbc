/** On a phone a window leaves the focus alone. */
export function holdFocus(): () => void {
  return () => {};
}

export function takeFocus(_window: unknown): void {}

export function holdBack(_window: unknown, _isClosing: boolean): void {}

export function markCovered(_window: unknown, _isCovered: boolean): void {}
