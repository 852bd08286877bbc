import type { Scroller } from './scrolling';

export type { Scroller };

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

export function snapFromStart(scroller: Scroller, end: number): (() => void) | undefined {
  const node: HTMLElement = scroller.getScrollableNode();
  const settle = () => {
    const { scrollTop } = node;
    if (scrollTop > 0 && scrollTop < end)
      // `scrollTo` is React Native's here.
      node.scroll({ top: scrollTop < end / 2 ? 0 : end, behavior: 'smooth' });
  };
  node.addEventListener('scrollend', settle);
  return () => node.removeEventListener('scrollend', settle);
}
