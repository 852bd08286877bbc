/** On a phone a press belongs to what the finger went down on. */
export function keepPressesInPlace(): void {}
