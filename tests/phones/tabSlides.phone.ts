import { expect, jest, test } from '@jest/globals';
import { Commands } from 'react-native-pager-view/lib/commonjs/PagerViewNativeComponent';
import { see, tab, tap } from '../support/steps';
import { WAYS } from '../support/ways';
import { phone } from './support/phone';

const slide = jest.spyOn(Commands, 'setPage').mockImplementation(() => {});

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
  expect(slide).not.toHaveBeenCalled();
  await phone.walk(tab('Basket'));
  expect(slide).toHaveBeenCalledTimes(1);
});
