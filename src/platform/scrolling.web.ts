import type { Scroller } from './scrolling';

export type { Scroller };

/** In a browser, a disabled row would take all drags. */
export const SWIPES_PAGES = false;

/** A screen gets focus shortly before the browser lays it out, and can't be scrolled until then. */
export function scrollToStart(scroller: Scroller): (() => void) | undefined {
  const node: HTMLElement | null = scroller.getScrollableNode();
  if (!node) return undefined;
  const observer = new ResizeObserver(() => {
    if (node.clientHeight === 0) return;
    observer.disconnect();
    node.scrollTop = 0;
    node.scrollLeft = 0;
  });
  observer.observe(node);
  return () => observer.disconnect();
}

export function onRest(scroller: Scroller, listener: (offset: number) => void): (() => void) | undefined {
  const node: HTMLElement = scroller.getScrollableNode();
  const tell = () => listener(node.scrollTop);
  node.addEventListener('scrollend', tell);
  return () => node.removeEventListener('scrollend', tell);
}

/** Browsers scroll along with a row that changes its rank. Phones stay where they are. */
export function keepScrollsInPlace(): void {
  const style = document.createElement('style');
  style.textContent = '* { overflow-anchor: none }';
  document.head.append(style);
}
