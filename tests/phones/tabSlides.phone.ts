import { beforeEach, expect, jest, test } from '@jest/globals';
import { act, screen } from '@testing-library/react-native/pure';
import { Commands } from 'react-native-pager-view/lib/commonjs/PagerViewNativeComponent';
import { phoneOS } from '@/platform/phoneOS';
import { fill, see, tab, tap } from '../support/steps';
import { WAYS } from '../support/ways';
import { phone } from './support/phone';

/** To which pages the pager was sent, and how. */
const turns: string[] = [];
const turning =
  (way: string): typeof Commands.setPage =>
  ({ props }, position) => {
    turns.push(`${way} to ${position}`);
    // As on a phone, where the pager answers after a moment.
    setTimeout(() => act(() => props.onPageSelected?.({ nativeEvent: { position } } as never)), 20);
  };
jest.spyOn(Commands, 'setPage').mockImplementation(turning('slides'));
jest.spyOn(Commands, 'setPageWithoutAnimation').mockImplementation(turning('jumps'));
beforeEach(() => void turns.splice(0));

/** A slide that begins while a window closes may end on a wrong page of an iPhone: a known fault of the installed pager. */
test('a tap on a tab slides to its page, and a result that leads to one doesn’t', async () => {
  await phone.enter();
  await phone.walk(tab('Orders'), see('PRITHVAK'), tab('WatchList'));
  await phone.walk(
    WAYS['SIP form'].steps,
    tap('START SIP', 'CONFIRM ORDER'),
    see('SIP Started'),
    tap('CLOSE'),
  );
  await phone.see(/^Active/);
  expect(turns).toEqual(['jumps to 2']);
  await phone.walk(tab('Basket'));
  expect(turns).toEqual(['jumps to 2', 'slides to 1']);
});

test('only iPhones slide to another kind of order, and a refused kind is left at once', async () => {
  await phone.enter();
  await phone.walk(WAYS['order pad'].steps, see(/^Approx margin/), fill('Quantity', '7'));
  const path = '/Order/GetCoverOrderDetails';
  await phone.turn('faults', { kind: 'refusal', path, infoID: 'EGN002', infoMsg: 'Not today', times: 1 });
  await phone.walk(tab('COVER'), see('Not today'), tap('OK'), see('View More'));
  expect(turns).toEqual([phoneOS === 'ios' ? 'slides to 1' : 'jumps to 1', 'jumps to 0']);
  expect(screen.getByLabelText('Quantity').props.value).toBe('7');
});
