import { afterEach, expect, jest, test } from '@jest/globals';
import { cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Text } from 'react-native';
import { Commands } from 'react-native-pager-view/lib/commonjs/PagerViewNativeComponent';
import { Pager } from '@/components/common/tabs/Pager';

let mockStill = false;
jest.mock('react-native-reanimated', () => ({
  ...jest.requireActual<object>('react-native-reanimated'),
  useReducedMotion: () => mockStill,
}));

const KEYS = ['Equity', 'Derivative', 'Currency', 'Commodity'];
const slide = jest.spyOn(Commands, 'setPage').mockImplementation(() => {});
const jump = jest.spyOn(Commands, 'setPageWithoutAnimation').mockImplementation(() => {});

afterEach(() => {
  cleanup();
  jest.clearAllMocks();
});

test.each([
  { slides: true, still: false, way: slide },
  { slides: true, still: true, way: jump },
  { slides: false, still: false, way: jump },
])('a distant page comes without those in between: %j', ({ slides, still, way }) => {
  mockStill = still;
  const pages = KEYS.map((key) => ({ key, content: <Text>{key}</Text> }));
  const onSwipe = jest.fn();
  const pager = (chosen: string) => (
    <Pager pages={pages} chosen={chosen} swipes slides={slides} onSwipe={onSwipe} />
  );
  render(pager('Equity')).rerender(pager('Commodity'));
  // What a phone tells on the way.
  const first = screen.getByText('Equity', { includeHiddenElements: true });
  fireEvent(first, 'pageScrollStateChanged', { nativeEvent: { pageScrollState: 'settling' } });
  fireEvent(first, 'pageSelected', { nativeEvent: { position: 3 } });
  fireEvent(first, 'pageScrollStateChanged', { nativeEvent: { pageScrollState: 'idle' } });

  const made = screen.getAllByText(/./, { includeHiddenElements: true }).map(({ props }) => props.children);
  expect(made).toEqual(['Equity', 'Commodity']);
  expect([slide, jump].filter(({ mock }) => mock.calls.length > 0)).toEqual([way]);
  expect(onSwipe).not.toHaveBeenCalled();
});
