/** A yes or no of a reply: a text in most of them, a boolean in some. */
export type Flag = boolean | 'true' | 'false';

/** A missing flag means no. */
export const isSet = (flag: boolean | string | undefined): boolean => flag === true || flag === 'true';
