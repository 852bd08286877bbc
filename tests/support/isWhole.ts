/** Whether the text, as it is drawn, ends within the box that holds its line. */
export function isWhole(text: Element): boolean {
  const letters = document.createRange();
  letters.selectNodeContents(text);
  const room = text.closest('div')?.getBoundingClientRect().right ?? 0;
  return letters.getBoundingClientRect().right <= room + 1;
}
