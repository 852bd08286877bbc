/**
 * In a browser an open window keeps the focus until it has faded out, and then returns it to whatever had it before.
 * The first field that asked for it meanwhile, on a screen that the window led to, gets it with the function answered.
 */
export function awaitNextFocus(): () => void {
  let next: HTMLInputElement | undefined;
  const note = ({ target }: FocusEvent) => {
    if (target instanceof HTMLInputElement && !target.closest('[aria-modal="true"]')) next ??= target;
  };
  document.addEventListener('focus', note, true);
  return () => {
    document.removeEventListener('focus', note, true);
    next?.focus();
  };
}
