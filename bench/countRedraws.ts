export interface Redraws {
  /** Prices drawn. */
  prices: number;
  /** Those that showed another text or another flash than before. */
  changes: number;
  /** Those drawn a second time in one frame. */
  twice: number;
  /** Rows, charts, lists and parts of an order's form drawn. */
  others: number;
  /** Cards of positions and holdings drawn in their list. A sheet follows the row that it shows. */
  cards: number;
  /** Cells of a depth table drawn, and those of them that had other figures than before. */
  cells: number;
  changedCells: number;
}

interface Fiber {
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
  stateNode: unknown;
  memoizedProps: Record<string, unknown> | null;
}

/**
 * Runs in the page before the app: React tells this hook of each commit, and the tree tells which components
 * have run. The page gets the function alone, so it uses nothing from outside.
 */
export function countRedraws() {
  const PERFORMED_WORK = 1;
  const redraws: Redraws = {
    prices: 0,
    changes: 0,
    twice: 0,
    others: 0,
    cards: 0,
    cells: 0,
    changedCells: 0,
  };
  const shown = new Map<unknown, string>();
  const drawn = new Set<unknown>();
  const newFrame = () => {
    drawn.clear();
    requestAnimationFrame(newFrame);
  };
  requestAnimationFrame(newFrame);

  const elementOf = (fiber: Fiber) => {
    let host: Fiber | null = fiber;
    while (host && !(host.stateNode instanceof Element)) host = host.child;
    return host?.stateNode as Element | undefined;
  };
  /** What stands in the element around it. */
  const look = (fiber: Fiber): string => elementOf(fiber)?.parentElement?.innerHTML ?? '';
  const count = (fiber: Fiber) => {
    const props = fiber.memoizedProps ?? {};
    if ('ink' in props) {
      const element = elementOf(fiber);
      const text = element?.textContent ?? '';
      redraws.cells += 1;
      if (shown.get(element) !== text) redraws.changedCells += 1;
      shown.set(element, text);
      return;
    }
    if (['renderItem', 'quote', 'symbolToken', 'actions', 'entry', 'onPick'].some((name) => name in props))
      redraws.others += 1;
    else if ('row' in props && !('onOpen' in props)) {
      if (!elementOf(fiber)?.closest('[role="dialog"]')) redraws.cards += 1;
    } else if ('symbol' in props) {
      const now = look(fiber);
      redraws.prices += 1;
      if (shown.get(props.symbol) !== now) redraws.changes += 1;
      if (drawn.has(props.symbol)) redraws.twice += 1;
      shown.set(props.symbol, now);
      drawn.add(props.symbol);
    }
  };
  const walk = (fiber: Fiber, before: Fiber) => {
    if (fiber.flags & PERFORMED_WORK) count(fiber);
    // The same child as before: nothing below has been touched.
    if (fiber.child === before.child) return;
    for (let child = fiber.child; child; child = child.sibling) {
      if (child.alternate) walk(child, child.alternate);
    }
  };
  Object.assign(globalThis, {
    redraws,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      isDisabled: false,
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onCommitFiberRoot: (_id: number, { current }: { current: Fiber }) => {
        if (current.alternate) walk(current, current.alternate);
      },
    },
  });
}
