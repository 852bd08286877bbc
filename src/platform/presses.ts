/** Phones only press the view on which the finger went down. */
export function keepPressesInPlace(): void {}
