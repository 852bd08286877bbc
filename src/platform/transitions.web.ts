/** The drawer is moved by the style sheet, and would also slide for whoever asked for less motion. */
export function stillTransitions(): void {
  const style = document.createElement('style');
  style.textContent = '@media (prefers-reduced-motion: reduce) { * { transition: none !important } }';
  document.head.append(style);
}
