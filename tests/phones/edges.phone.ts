import { expect, jest, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { phone } from './support/phone';

const INSETS = { top: 24, bottom: 48, left: 0, right: 0 };

test('"Undo" stands above the keys at the foot of the phone', async () => {
  jest.mocked(useSafeAreaInsets).mockReturnValue(INSETS);
  await phone.enter();
  await phone.see(/\(18\/50\)/);
  await phone.tap('Edit symbols');
  await phone.tap('Remove ARUNVI NSE');
  await phone.see('Undo');
  const bar = screen.UNSAFE_getAllByProps({ role: 'alert' }).at(-1);
  expect(StyleSheet.flatten(bar?.props.style)).toMatchObject({ paddingBottom: INSETS.bottom });
});
