/** A number from 0 up to 1; the same seed and position always give the same one. */
export function randomAt(seed: number, position: number): number {
  let bits = Math.imul(seed, 0x9e3779b1) + position;
  bits = Math.imul(bits ^ (bits >>> 16), 0x85ebca6b);
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35);
  return ((bits ^ (bits >>> 16)) >>> 0) / 2 ** 32;
}

export function seededRandom(seed: number): () => number {
  let position = 0;
  return () => randomAt(seed, position++);
}

/** One seed for each name, so that every price goes its own way. */
export function seedFor(seed: number, name: string): number {
  let hash = seed + 1;
  for (let at = 0; at < name.length; at++) hash = Math.imul(hash ^ name.charCodeAt(at), 16777619);
  return hash;
}
