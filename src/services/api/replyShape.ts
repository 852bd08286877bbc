/**
 * The members without which a reply is useless: `{ total: 'text', rows: 'list' }`. `[{ id: 'text' }]` describes each
 * element of a list. Members that aren't named aren't checked.
 */
export type Needs<Value> = Value extends string
  ? 'text'
  : Value extends number
    ? 'number'
    : Value extends boolean
      ? 'boolean'
      : Value extends readonly (infer Element)[]
        ? 'list' | readonly [Needs<Element>]
        : { readonly [Name in keyof Value]?: Needs<NonNullable<Value[Name]>> };

const IS: Record<string, (value: unknown) => boolean> = {
  text: (value) => typeof value === 'string',
  number: (value) => typeof value === 'number',
  boolean: (value) => typeof value === 'boolean',
  list: Array.isArray,
};

/** The path of the first member that is missing or of another type. */
export function firstMissing(value: unknown, needs: unknown, path = 'data'): string | undefined {
  if (typeof needs === 'string') return IS[needs]?.(value) ? undefined : path;
  if (typeof value !== 'object' || !value || Array.isArray(value) !== Array.isArray(needs)) return path;
  if (Array.isArray(value)) {
    const [each] = needs as [unknown];
    const elementPath = `${path}[]`;
    for (const element of value) {
      const lack = firstMissing(element, each, elementPath);
      if (lack) return lack;
    }
    return undefined;
  }
  for (const [name, member] of Object.entries(needs as object)) {
    const lack = firstMissing((value as Record<string, unknown>)[name], member, `${path}.${name}`);
    if (lack) return lack;
  }
  return undefined;
}
