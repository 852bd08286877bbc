/** Returns the function that gives the focus back when a modal closes, unless something outside it has it by then. */
export function saveFocus(): () => void {
  const focused = document.activeElement;
  return () => {
    const current = document.activeElement;
    const isFree = !current || current === document.body || current.closest('[inert]');
    if (isFree && focused instanceof HTMLElement) focused.focus();
  };
}

/** For a modal that has just been mounted: one that was never focused steals the focus when it is removed. */
export function focusModal(modal: unknown): void {
  if (!(modal instanceof HTMLElement) || modal.contains(document.activeElement)) return;
  modal.tabIndex = -1;
  modal.style.outline = 'none';
  modal.focus();
}

/** While a modal fades out, react-native-web's focus trap would still take the focus from every field outside. */
export function disableModal(modal: unknown, disabled: boolean): void {
  if (modal instanceof HTMLElement && modal.parentElement) modal.parentElement.inert = disabled;
}

/** Under another modal, react-native-web drops a modal's `dialog` role, and screen readers would read its content. */
export function hideFromReaders(modal: unknown, hidden: boolean): void {
  if (modal instanceof HTMLElement) modal.ariaHidden = hidden ? 'true' : null;
}
