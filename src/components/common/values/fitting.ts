import { TYPE } from '@/constants/fonts';

/**
 * A style for a figure in a cell that holds `room` characters at its usual size. A longer one is set smaller: broken
 * over two lines, or cut, it would read as another number. It only counts, so it suits dense tables and ticking rows;
 * where the room depends on what stands beside the text, use `FittedText`, which measures.
 */
export function fitting(figure: string | undefined, room: number, usual: { fontSize: number } = TYPE.small) {
  const length = figure?.length ?? 0;
  return length > room && { fontSize: (usual.fontSize * room) / length };
}
