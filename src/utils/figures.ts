export const MISSING = '--';

/** A template tag for values from the server, such as figures`${done}/${all}`: a missing one is shown as "--". */
export const figures = (texts: TemplateStringsArray, ...values: (string | number | undefined)[]): string =>
  String.raw({ raw: texts }, ...values.map((value) => value ?? MISSING));
