export const MISSING = '--';

/** A template for what a server sends, such as figures`${done}/${all}`: what is missing shows as such. */
export const figures = (texts: TemplateStringsArray, ...values: (string | number | undefined)[]): string =>
  String.raw({ raw: texts }, ...values.map((value) => value ?? MISSING));
