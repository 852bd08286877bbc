/** For a control that shows a tap but has no server to turn to yet. */
export const noAction = () => {};
