import { expect, test } from './support/phone';

test('what a client does, and a call that was lost, reach the analytics service', async ({ phone }) => {
  await phone.fail('/Report/Margin', { kind: 'drop' });
  const { loginID } = await phone.enter();

  await expect.poll(() => phone.events('Login_Button_Click')).toEqual([{ userId: loginID }]);
  expect(await phone.events('screen_view')).toContainEqual({ screen_name: 'Login', screen_class: 'Login' });
  await expect
    .poll(() => phone.crashes())
    .toMatchObject([{ context: '/Report/Margin/1.0.0', attributes: { 'Another Api': 'true' } }]);
});
