import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import type { Loaded } from './DataLoader';

/** Covers what is shown while it is read anew on a return to its page, where acting on the old copy would do harm. */
export function useLoaderOnReturn({ data, pending }: Pick<Loaded<unknown>, 'data' | 'pending'>): void {
  useLoaderWhile(data !== undefined && pending === 'focus');
}
