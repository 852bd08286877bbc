import type { Loaded } from '@/services/api/DataLoader';

/**
 * Whether the client waits for the answer to a choice, which what is shown doesn't give. They may also have chosen the
 * same again, for the newest figures.
 */
export const awaitsChoice = ({ superseded, pending }: Pick<Loaded<unknown>, 'superseded' | 'pending'>) =>
  superseded || pending === 'update';
