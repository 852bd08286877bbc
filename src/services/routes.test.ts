import { expect, test } from 'vitest';
import { SCREEN_ID } from '@/constants/screens';
import { pathTo, ROUTE_TREE, type ScreenName } from './routes';

test('the way to a screen names every navigator above it', () => {
  expect(pathTo(SCREEN_ID.BASE_QUOTE)).toEqual(['Drawer', 'Post Login Stack', 'Base Quote']);
  expect(pathTo(SCREEN_ID.LOGIN)).toEqual(['Pre Login Stack', 'Login']);
});

test('no route stands under two navigators', () => {
  const routes = Object.values(ROUTE_TREE).flat() as ScreenName[];
  expect(new Set(routes).size).toBe(routes.length);
});
