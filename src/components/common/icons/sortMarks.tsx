import { outline } from './drawing';

const ARROWS = {
  up: 'm2.5 7.5 3.5-3.5 3.5 3.5M6 4v16',
  down: 'm2.5 16.5 3.5 3.5 3.5-3.5M6 4v16',
};

const SORTED_BY = {
  name: 'M20 8.5h-5M15 10.5V7a2.5 2.5 0 0 1 5 0v3.5M15 14h5l-5 6h5',
  percent:
    'M21.5 8l-8 8M13 8.7a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0-3.4 0M18.6 15.3a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0-3.4 0',
  plusMinus: 'M17.5 5v7M14 8.5h7M14 17h7',
  rupee: 'M13.5 5.5h8M13.5 9h8M13.5 5.5H16a3.5 3.5 0 0 1 0 7h-2.5l5.5 6.5',
  date: 'M14.5 7h6A1.5 1.5 0 0 1 22 8.5v7a1.5 1.5 0 0 1-1.5 1.5h-6a1.5 1.5 0 0 1-1.5-1.5v-7A1.5 1.5 0 0 1 14.5 7M13 11h9M15.5 5.5v3M19.5 5.5v3',
  amount: 'M13.5 7h3M13.5 12H19M13.5 17H22',
  tax: 'M13.5 5H22v14l-2.1-1.5-2.1 1.5-2.1-1.5-2.2 1.5zM16.5 9.5H19M16.5 13H19',
};

/** An arrow beside what the rows are sorted by; up is ascending. */
export const sortMark = (direction: keyof typeof ARROWS, by: keyof typeof SORTED_BY) =>
  outline(ARROWS[direction] + SORTED_BY[by]);
