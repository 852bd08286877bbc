/** Phones manage the focus around a modal themselves. */
export function saveFocus(): () => void {
  return () => {};
}

export function focusModal(_modal: unknown): void {}

export function disableModal(_modal: unknown, _disabled: boolean): void {}

export function hideFromReaders(_modal: unknown, _hidden: boolean): void {}
