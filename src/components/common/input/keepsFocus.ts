/** Props for buttons that are only shown while a field has focus: in a browser, a press would take that focus away. */
export const KEEPS_FOCUS = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };
