import { jest, test } from '@jest/globals';
import { phone } from './support/phone';

jest.mock('@/app/sandboxRoot', () => {
  const { MutualFunds } = jest.requireActual<{ MutualFunds: object }>('@/app/MutualFunds');
  return { sandboxRoot: MutualFunds };
});

test.each<[taps: (string | RegExp)[], text: string]>([
  [['Fund quote', 'Invest'], 'Investment Amount'],
  [['Fund quote', 'Start SIP', 'Mandate, None'], 'DEACTIVATE'],
  [['Fund quote', 'Start SIP', 'SIP Frequency, Monthly'], 'Quaterly'],
  [['Fund quote', 'Start SIP', 'SIP Date, 10th'], 'Select SIP Date'],
  [['Transaction details', 'REDEEM FUND'], 'Redeem All'],
  [['All equity funds', 'Choose a category', 'ELSS', /^Search from/], 'Recent Search'],
  [['Handpicked collection'], '5Years'],
  [['SIPs', /Bluechip/, 'Why it failed'], 'Payment failed due to insufficient funds'],
  [['Reports'], 'Apr 2022 - Mar 2023'],
  [['Profile'], 'Nominee Name'],
  [['Banks'], 'KAVERIKA BANK'],
  [['Mandates'], 'CREATE NEW MANDATE'],
])('mutual funds: %j is drawn', async (taps, text) => {
  phone.start();
  for (const name of taps) await phone.tap(name);
  await phone.see(text);
});
