/** For browsers, where the drawer is moved by the style sheet. */
export function stillTransitions(): void {}
