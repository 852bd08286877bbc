import type { ReactNode } from 'react';

export interface PagerProps<Key extends string> {
  pages: { key: Key; content: ReactNode }[];
  chosen: Key;
  swipes: boolean;
  slides: boolean;
  onSwipe: (key: Key) => void;
}
