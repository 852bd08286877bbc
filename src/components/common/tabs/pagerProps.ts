import type { ReactNode } from 'react';

export interface PagerProps<Key extends string> {
  pages: { key: Key; content: ReactNode }[];
  chosen: Key;
  swipes: boolean;
  onSwipe: (key: Key) => void;
}
