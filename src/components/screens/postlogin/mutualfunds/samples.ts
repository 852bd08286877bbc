import type { MandateOption } from '@/components/common/trading/sip/MandateList';

// Invented sample data for the mutual-fund screens.

export interface Fund {
  companyName: string;
  /** The asset class. */
  type: string;
  /** The size class. */
  cap: string;
}

export interface ListedFund extends Fund {
  percentage: string;
}

export interface SipSummary {
  compName: string;
  frequency: string;
  amount: string;
}

export interface SipInstalment {
  instalment: string;
  status: 'SUCCESS' | 'FAILED' | 'DUE';
  date: string;
  amount: string;
  /** Why it failed. */
  reason?: string;
}

export type Figures = readonly (readonly [label: string, value: string])[];

const MID_CAP = 'Tarangini Mid Cap Opportunities Fund Direct Growth';
const BOND = 'Nilgaya Short Term Bond Fund';
const BLUECHIP = 'Suvarnika Bluechip Fund Direct Growth';
const EMERGING = 'Kadambini Emerging Equity Fund';

export const SAMPLE_FUND: Fund = { companyName: MID_CAP, type: 'EQUITY', cap: 'MID CAP' };

export const FUNDS: readonly ListedFund[] = [
  { ...SAMPLE_FUND, percentage: '13.50%' },
  { companyName: BOND, type: 'DEBT', cap: 'SMALL CAP', percentage: '-11.35%' },
  { companyName: BLUECHIP, type: 'EQUITY', cap: 'LARGE CAP', percentage: '15.82%' },
  { companyName: BOND, type: 'DEBT', cap: 'MID CAP', percentage: '7.64%' },
];

const LOSER = { ...SAMPLE_FUND, companyName: EMERGING, percentage: '-4.20%' };
const GAINER = { ...SAMPLE_FUND, companyName: 'Vasudhara Growth Fund', percentage: '18.06%' };
export const RESULTS: readonly ListedFund[] = [
  { ...SAMPLE_FUND, percentage: '13.50%' },
  LOSER,
  GAINER,
  LOSER,
  GAINER,
];

export const CATEGORIES = [
  'All',
  'Large-Cap',
  'Mid-Cap',
  'Small- Cap',
  'Large & Mid Cap',
  'Multi-Cap Fund',
  'Flexi-Cap',
  'Value',
  'Contra',
  'Dividend Yield',
  'ELSS',
  'Sectorial/Thematic',
];

export const QUOTE_FIGURES = {
  topStocks: [
    ['Arunvi Industries', '7%'],
    ['Girivant Steel', '6%'],
    ['Tejasvar Power', '5%'],
    ['Arunvi Industries', '4%'],
    ['Girivant Steel', '4%'],
    ['Tejasvar Power', '3%'],
    ['Others', '71%'],
  ],
  sectors: [
    ['Services', '70.48%'],
    ['Chemicals', '11.26%'],
    ['Healthcare', '8.15%'],
    ['Construction', '6.02%'],
    ['Energy', '4.09%'],
  ],
  peers: [
    [EMERGING, '19.24%'],
    [GAINER.companyName, '18.06%'],
    [BLUECHIP, '15.82%'],
    ['Himavati Flexi Cap Fund', '14.71%'],
    ['Pravalika Value Fund', '12.93%'],
    ['Chandrika Focused Equity Fund', '11.48%'],
  ],
  multiplier: [
    ['FUND', '4 Years 5 Months'],
    ['FD', '11 Years 10 Months'],
    ['GOLD', '8 Years 2 Months'],
    ['NIFTY', '4 Years 10 Months'],
  ],
  assets: [
    ['Debt', '2.35%'],
    ['Equity', '93.41%'],
    ['Cash & Cash Equivalent', '4.24%'],
  ],
  marketCaps: [
    ['Small Cap', '17.62%'],
    ['Others', '6.59%'],
    ['Large Cap', '10.44%'],
    ['Mid Cap', '65.35%'],
  ],
  indicators: [
    ['Standard Deviation', '14.27'],
    ['Sharpe Ratio', '1.11'],
    ['Alpha', '2.46'],
    ['Beta', '0.89'],
    ['Yield to Maturity', '-'],
    ['Average Maturity', '-'],
  ],
} satisfies Record<string, Figures>;

export const PROFILE: Figures = [
  ['Name', 'Meera Vaidyan'],
  ['PAN Number', 'ABCDE1234F'],
  ['Date of Birth', '14-August-1988'],
  ['Mobile Number', '5550012345'],
  ['E-Mail ID', 'meera.vaidyan@example.com'],
  ['Gender', 'Female'],
  ['Unique Client Code', '1002003004005'],
  ['Nominee Name', 'Kiran Vaidyan'],
];

export const SIPS: readonly SipSummary[] = [MID_CAP, BLUECHIP, EMERGING].map((compName) => ({
  compName,
  frequency: '22nd of every month',
  amount: '₹8000',
}));

/** Oldest first. */
export const INSTALMENTS: readonly SipInstalment[] = [
  { instalment: '1st Instalment', status: 'SUCCESS', date: '24th Sep 2022', amount: '₹5000' },
  { instalment: '2nd Instalment', status: 'SUCCESS', date: '24th Oct 2022', amount: '₹5000' },
  { instalment: '3rd Instalment', status: 'SUCCESS', date: '24th Nov 2022', amount: '₹5000' },
  {
    instalment: '4th Instalment',
    status: 'FAILED',
    date: '24th Dec 2022',
    amount: '₹5000',
    reason: 'Payment failed due to insufficient funds',
  },
  { instalment: '5th Instalment', status: 'SUCCESS', date: '24th Jan 2023', amount: '₹5000' },
  { instalment: '6th Instalment', status: 'DUE', date: '24th Feb 2023', amount: '₹5000' },
];

export const SIP_ID = 'SIP7Q2M4K9X1T5B8R3D60';

const description = 'Created on 25th Dec 2022, 06:55 PM';
export const ACTIVE_MANDATE = {
  bankName: 'KAVERIKA BANK *4821',
  ref_No: 'KVRK70212252200481937',
  description,
  status: 'ACTIVE',
};
export const MANDATES = [
  ACTIVE_MANDATE,
  { bankName: 'UTTARAYA BANK *0937', ref_No: 'UTRY70212252200765204', description, status: 'DEACTIVATE' },
];

export const MANDATE_OPTIONS: readonly MandateOption[] = [
  { bankName: 'None', number: 'PAY USING PAYMENT GATEWAY' },
  ...MANDATES.map(({ bankName, ref_No, status }) => ({ bankName, number: ref_No, status })),
];

export const BANKS = [
  { bankName: 'KAVERIKA BANK', bankAccNo: 'A/C No: 501002XXXXXX' },
  { bankName: 'UTTARAYA BANK *0937', bankAccNo: 'A/C No: 318840XXXXXX' },
];

export const CREDIT_BANK = 'Kaverika Bank (**4821)';

export const FREQUENCIES = ['Weekly', 'Monthly', 'Yearly', 'Quaterly'];
