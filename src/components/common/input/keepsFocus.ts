/** Props for what is there only while a field has the focus: in a browser, a press on it would take that away. */
export const KEEPS_FOCUS = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };
