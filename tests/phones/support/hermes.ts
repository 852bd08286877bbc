// Removes the built-ins from Node.js that Hermes doesn't have.

const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
const LACKING: [owner: object, names: string[]][] = [
  [Array.prototype, ['toSorted']],
  [Array, ['fromAsync']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [iterators, Object.getOwnPropertyNames(iterators)],
  [globalThis, ['Iterator', 'crypto']],
];
for (const [owner, names] of LACKING) {
  for (const name of names) Reflect.deleteProperty(owner, name);
}

/** Hermes reads ISO dates and those that a `Date` has written itself. */
const READABLE = /^\d{4}(-\d\d){0,2}([T ]\d\d:\d\d.*)?$|^[A-Z][a-z]{2},? .* GMT/;
const parse = Date.parse;
Date.parse = (text) => (READABLE.test(text) ? parse(text) : Number.NaN);
globalThis.Date = new Proxy(Date, {
  construct(target, values, newTarget) {
    const isText = values.length === 1 && typeof values[0] === 'string';
    return Reflect.construct(target, isText ? [Date.parse(values[0])] : values, newTarget);
  },
});
