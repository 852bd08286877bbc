/** A string must be the full name. */
export type Name = string | RegExp;

/** A client's action as data, which both the browser tests and the phone tests can run. */
export type Step =
  | { tap: Name; role: 'button' | 'tab' | 'radio' | 'menuitem'; group?: string }
  | { fill: string; text: string }
  | { see: Name };

export const tap = (...names: Name[]): Step[] => names.map((name) => ({ tap: name, role: 'button' }));
export const tab = (...names: Name[]): Step[] => names.map((name) => ({ tap: name, role: 'tab' }));
export const pick = (name: Name): Step[] => [{ tap: name, role: 'radio' }];
export const fill = (label: string, text: string): Step[] => [{ fill: label, text }];
export const see = (text: Name): Step[] => [{ see: text }];

/** An entry of the side menu, if necessary after the one that expands it. */
export const menu = (...entries: string[]): Step[] => [
  ...tap('Menu'),
  ...entries.map((entry): Step => ({ tap: entry, role: 'menuitem' })),
];

export const seeAll = (group: string): Step[] => [{ tap: /^See All/, role: 'button', group }];

export const steps = (...parts: Step[][]): Step[] => parts.flat();
