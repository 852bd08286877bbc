/** Answers how to give the focus back to its holder when a window closes, unless something outside has it by then. */
export function holdFocus(): () => void {
  const holder = document.activeElement;
  return () => {
    const current = document.activeElement;
    const isFree = !current || current === document.body || current.closest('[inert]');
    if (isFree && holder instanceof HTMLElement) holder.focus();
  };
}

/**
 * For a window that has just been made. One that didn't have the focus from the start would, when it's gone, take
 * it from whoever has it then.
 */
export function takeFocus(window: unknown): void {
  if (!(window instanceof HTMLElement) || window.contains(document.activeElement)) return;
  window.tabIndex = -1;
  window.style.outline = 'none';
  window.focus();
}

/** While a window fades out, the trap around it would take back the focus from every field. */
export function holdBack(window: unknown, isClosing: boolean): void {
  if (window instanceof HTMLElement && window.parentElement) window.parentElement.inert = isClosing;
}

/** Under another window, a window of the browser build has lost the role that makes it one: readers must pass it by. */
export function markCovered(window: unknown, isCovered: boolean): void {
  if (window instanceof HTMLElement) window.ariaHidden = isCovered ? 'true' : null;
}
