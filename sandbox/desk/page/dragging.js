// @ts-check
import { find } from './page.js';

const frame = find('phone', HTMLIFrameElement);

/** The mouse drags what scrolls sideways, as a finger does: its wheel only scrolls up and down. */
frame.addEventListener('load', () => {
  const page = frame.contentDocument;
  page?.addEventListener('mousedown', ({ target, clientX }) => {
    const row = sidewaysScroller(/** @type {Element} */ (target));
    if (!row) return;
    const start = row.scrollLeft + clientX;
    const drag = (/** @type {MouseEvent} */ move) => {
      // The app has a `scrollTo` of its own on it.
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
