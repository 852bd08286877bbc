import type { Page } from '@playwright/test';

/**
 * Watches from the next start of the app on. The result tells what has moved since it was last asked: elements that were
 * drawn in more than two ways, one after the other. A jump takes one or two. Whatever turns for ever doesn't count, and an
 * element is told only once, since it may still be moving.
 */
export async function watchMovement(page: Page): Promise<() => Promise<string[]>> {
  await page.addInitScript(() => {
    const drawn = new Map<Element, Set<unknown>>();
    const told = new WeakSet<Element>();
    const note = (element: EventTarget | null, way: unknown) => {
      if (element instanceof Element) drawn.set(element, (drawn.get(element) ?? new Set()).add(way));
    };
    const noteAnimations = ({ target }: Event) => {
      const running = target instanceof Element ? target.getAnimations() : [];
      for (const { effect } of running)
        if (effect?.getTiming().iterations !== Infinity) for (const way of [1, 2, 3]) note(target, way);
    };
    new MutationObserver((changes) => {
      for (const { target } of changes) note(target, (target as Element).getAttribute('style'));
    }).observe(document, { subtree: true, attributeFilter: ['style'] });
    document.addEventListener(
      'scroll',
      ({ target }) => target instanceof Element && note(target, `${target.scrollLeft} ${target.scrollTop}`),
      true,
    );
    document.addEventListener('animationstart', noteAnimations);
    document.addEventListener('transitionrun', noteAnimations);
    const moved = () => {
      const found = [...drawn].filter(([element, ways]) => ways.size > 2 && !told.has(element));
      drawn.clear();
      return found.map(([element]) => {
        told.add(element);
        return element.textContent || element.outerHTML;
      });
    };
    Object.assign(window, { moved });
  });
  return () => page.evaluate('moved()');
}
