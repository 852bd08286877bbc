import { expect, test } from 'vitest';
import { inTurn, type PartState } from './inTurn';

const PARTS = ['top', 'middle', 'end'] as const;
type Part = (typeof PARTS)[number];

test.each<[what: string, before: Part[], loading: Part[], hidden: Part[], isLate: boolean, shown: Part[]]>([
  ['all come in their order', [], [], [], false, ['top', 'middle', 'end']],
  ['what has loaded waits for those above it', [], ['middle'], [], false, ['top']],
  ['but not for one that has nothing to show', [], [], ['top'], false, ['middle', 'end']],
  ['nor too long', [], ['top'], [], true, ['middle', 'end']],
  ['a late one comes last', ['middle'], [], [], false, ['middle', 'top', 'end']],
  ['nobody waits for one that was overtaken', ['middle'], ['top'], [], false, ['middle', 'end']],
  ['what has nothing left to show goes', ['top', 'middle'], [], ['top', 'end'], false, ['middle']],
])('%s', (_what, before, loading, hidden, isLate, shown) => {
  const stateOf = (part: Part): PartState => {
    if (loading.includes(part)) return 'loading';
    return hidden.includes(part) ? 'hidden' : 'shown';
  };
  expect(inTurn(before, PARTS, stateOf, isLate)).toEqual(shown);
});
