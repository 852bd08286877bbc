import type { Page } from '@playwright/test';

interface Redraws {
  /** Live figures drawn: the innermost components that are given a symbol, or several. */
  figures: number;
  /** Those that looked different from before. */
  changes: number;
  /** Those drawn a second time in one frame. */
  twice: number;
  /** Whatever else has drawn itself: a tick needs none of it. */
  others: number;
  /** Cards of positions and holdings drawn in their list. A sheet follows the row that it shows. */
  cards: number;
}

interface Fiber {
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
  stateNode: unknown;
  memoizedProps: unknown;
}

/** Has the page count its drawings from the start of the app. */
export const countRedraws = (page: Page) => page.addInitScript(startCounting);

/** What was drawn while something ran. Without any of `kind`, which then had to be, the other counts mean nothing. */
export async function redrawsDuring(page: Page, kind: 'figures' | 'cards', run: () => Promise<unknown>) {
  const read = () => page.evaluate(() => ({ ...(globalThis as unknown as { redraws: Redraws }).redraws }));
  const before = await read();
  await run();
  const drawn = await read();
  for (const name of Object.keys(drawn) as (keyof Redraws)[]) drawn[name] -= before[name];
  if (drawn[kind] === 0)
    throw new Error(`No ${kind} were drawn. Have the props by which they are known been renamed?`);
  return drawn;
}

/**
 * React tells its developer tools of each commit, and the tree tells which components have run. The page gets this
 * function alone, so it uses nothing from outside.
 */
function startCounting() {
  const PERFORMED_WORK = 1;
  const redraws: Redraws = { figures: 0, changes: 0, twice: 0, others: 0, cards: 0 };
  const looks = new WeakMap<Element, string>();
  const drawn = new Set<Element>();
  const newFrame = () => {
    drawn.clear();
    requestAnimationFrame(newFrame);
  };
  requestAnimationFrame(newFrame);

  function childrenOf({ child }: Fiber): Fiber[] {
    const children: Fiber[] = [];
    for (let next = child; next; next = next.sibling) children.push(next);
    return children;
  }
  const elementsOf = (fiber: Fiber): Element[] =>
    fiber.stateNode instanceof Element ? [fiber.stateNode] : childrenOf(fiber).flatMap(elementsOf);
  const takes = ({ memoizedProps: props }: Fiber, ...names: string[]) =>
    typeof props === 'object' && props !== null && names.some((name) => name in props);
  const takesSymbol = (fiber: Fiber) => takes(fiber, 'symbol', 'symbols');
  const holdsFigure = (fiber: Fiber): boolean =>
    childrenOf(fiber).some((child) => takesSymbol(child) || holdsFigure(child));

  function countFigure(fiber: Fiber) {
    const elements = elementsOf(fiber);
    const [element] = elements;
    if (!element) return;
    const look = elements.map(({ outerHTML }) => outerHTML).join();
    redraws.figures += 1;
    if (looks.get(element) !== look) redraws.changes += 1;
    if (drawn.has(element)) redraws.twice += 1;
    looks.set(element, look);
    drawn.add(element);
  }
  /** What has drawn itself has drawn its parts too: they count as one, but for the figures among them. */
  function walk(fiber: Fiber, before: Fiber, isPart: boolean) {
    const ran = (fiber.flags & PERFORMED_WORK) > 0;
    if (ran && takesSymbol(fiber) && !holdsFigure(fiber)) return countFigure(fiber);
    if (ran && !isPart) redraws.others += 1;
    if (ran && takes(fiber, 'row') && !takes(fiber, 'onOpen')) {
      if (!elementsOf(fiber)[0]?.closest('[role="dialog"]')) redraws.cards += 1;
    }
    // The same child as before: nothing below has been touched.
    if (fiber.child === before.child) return;
    for (const child of childrenOf(fiber)) {
      if (child.alternate) walk(child, child.alternate, isPart || ran);
    }
  }
  Object.assign(globalThis, {
    redraws,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      isDisabled: false,
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onCommitFiberRoot: (_id: number, { current }: { current: Fiber }) => {
        if (current.alternate) walk(current, current.alternate, false);
      },
    },
  });
}
