/** For buttons that have no server call yet. */
export const noAction = () => {};
