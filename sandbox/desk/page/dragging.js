// @ts-check
import { find } from './page.js';

const frame = find('phone', HTMLIFrameElement);

/** Lets the mouse drag rows that scroll horizontally, since its wheel only scrolls vertically. */
frame.addEventListener('load', () => {
  const page = frame.contentDocument;
  page?.addEventListener('mousedown', ({ target, clientX }) => {
    const row = sidewaysScroller(/** @type {Element} */ (target));
    if (!row) return;
    const start = row.scrollLeft + clientX;
    const drag = (/** @type {MouseEvent} */ move) => {
      // A context menu may have taken the release.
      if (move.buttons === 0) return held.abort();
      // Not `scrollTo`, which the app has replaced by its own.
      row.scrollLeft = start - move.clientX;
    };
    const held = new AbortController();
    const { signal } = held;
    page.addEventListener('mousemove', drag, { signal });
    page.addEventListener('selectstart', (event) => event.preventDefault(), { signal });
    page.addEventListener('mouseup', () => held.abort(), { signal });
  });
});

/**
 * @param {Element | null} element
 * @returns {Element | null}
 */
function sidewaysScroller(element) {
  if (!element) return null;
  const scrolls = element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto';
  return scrolls ? element : sidewaysScroller(element.parentElement);
}
