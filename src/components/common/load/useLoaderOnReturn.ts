import { useLoaderWhile } from '@/components/common/screen/useLoaderWhile';
import type { Loaded } from '@/services/api/loaded';

/** Shows the loader while data loads again on focus, where the client mustn't act on the old data. */
export function useLoaderOnReturn({ data, pending }: Pick<Loaded<unknown>, 'data' | 'pending'>): void {
  useLoaderWhile(data !== undefined && pending === 'focus');
}
