import { expect, jest, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { report } from '@/platform/telemetry';
import { eventually, phone } from './support/phone';

const mockBroken = new Set<'TabBar' | 'PasswordFields'>();

/** The module as it is, except that this component of it fails while it is broken. */
function mockBreakable(path: string, name: 'TabBar' | 'PasswordFields') {
  const actual = jest.requireActual<Record<string, (props: object) => unknown>>(path);
  const draw = (props: object) => {
    if (mockBroken.has(name)) throw new Error(`${name} is broken`);
    return actual[name]?.(props);
  };
  return { ...actual, [name]: draw };
}

jest.mock('@/platform/telemetry');
jest.mock('@/app/TabBar', () => mockBreakable('@/app/TabBar', 'TabBar'));
jest.mock('@/components/common/password/PasswordFields', () =>
  mockBreakable('@/components/common/password/PasswordFields', 'PasswordFields'),
);

const crashes = () =>
  jest.mocked(report).mock.calls.flatMap(([record]) => (record.kind === 'crash' ? [record] : []));

test('an error in drawing is reported and takes down its screen alone; outside every screen the app starts over', async () => {
  await phone.enter();
  // React tells the console of each error that it has caught.
  jest.spyOn(console, 'error').mockImplementation(() => {});

  mockBroken.add('PasswordFields');
  await phone.choose('Settings');
  await phone.tap('Change Password');
  await phone.see('Try Again');
  await phone.tap('Back');
  await phone.tap('Close');
  await phone.see('MY WATCHLIST');

  mockBroken.add('TabBar');
  await phone.tap('Research', 'tab');
  await phone.see('Try Again');
  expect(screen.queryByRole('tab')).toBeNull();
  mockBroken.clear();
  await phone.tap('Try Again');
  await phone.see('MY WATCHLIST');
  await phone.tap('Research', 'tab');
  await eventually(() => screen.getAllByText('Entry Price'));

  expect(crashes()).toMatchObject([
    { context: 'Drawing ChangePassword', message: 'Error: PasswordFields is broken' },
    { context: 'Drawing App', message: 'Error: TabBar is broken' },
  ]);
});
