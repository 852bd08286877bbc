import { TYPE } from '@/utils/fonts';

/**
 * Reduces the font size of a figure that has more than `room` characters, because a wrapped or cut figure could be
 * misread. It only counts characters, which is fast enough for dense tables and live rows. If the room depends on the
 * layout, use `FittedText`, which measures.
 */
export function fitting(figure: string | undefined, room: number, usual: { fontSize: number } = TYPE.small) {
  const length = figure?.length ?? 0;
  return length > room && { fontSize: (usual.fontSize * room) / length };
}
