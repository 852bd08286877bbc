export const ROW_HEIGHT = 71;
/** The list begins under the header and slides below it. */
export const HEADER_HEIGHT = 160;
