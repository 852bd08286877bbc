/*
 * Takes money into a client's account in two steps. The first checks bank, method and amount,
 * opens a gateway order and remembers the pay-in under its number; the second receives the
 * outcome, finds the pay-in again and books it as paid or failed. The payIns map links the two, so
 * an outcome without a remembered order is refused.
 */
import { answer } from '@sandbox/answer';
import { toPaise } from '@sandbox/books/money';
import type { Client } from '@sandbox/clients/accounts';
import { banksOf } from '@sandbox/clients/banks';
import type { Feature } from '@sandbox/feature';
import { CHECKOUT_PAGE, gatewayRoutes, openGatewayOrder, provesPayment } from '@sandbox/gateway';
import { refuse } from '@sandbox/refusal';
import {
  getBankListAndModes,
  getBeneficiaryDetails,
  getFundsPayInDetails,
  getVpaValidation,
  sendTransactionResponse,
} from '@/components/screens/postlogin/funds/fundsCalls';
import { ENVIRONMENT } from '@/constants/environment';
import { flagText } from '@/services/api/serverCall';

const REFUSED = 'EGN002';
/**
 * At least two characters before the @ and two or more letters after it: ab@xyz passes, a@xyz does
 * not.
 */
const UPI_ID = /^[\w.-]{2,}@[a-z]{2,}$/i;
/**
 * Also limits the methods: one that a bank offers but that has no name here is refused.
 */
const METHOD_NAMES: Record<string, string> = { upi: 'UPI', netbanking: 'Net banking' };

/**
 * What the second step books comes from here, so the amount credited is the one fixed when the
 * order was opened, not one sent with the outcome.
 */
interface PayIn {
  client: Client;
  merchantTransNo: string;
  paise: number;
  note: string;
}

/** By the gateway's order. */
const payIns = new Map<string, PayIn>();

const answers = [
  // Also what the withdrawal asks, encrypted and with a segment.
  answer(getBankListAndModes).by((_data, { client }) => ({ bankList: banksOf(client) })),

  answer(getVpaValidation).by(({ vpa }) => ({
    status: flagText(UPI_ID.test(vpa)),
    description: UPI_ID.test(vpa) ? '' : 'This UPI ID does not exist.',
  })),

  answer(getFundsPayInDetails).by(({ bankAccount, bankCode, ifsc, type, vpa, amount }, { client }) => {
    // All three details must agree with one of the client's own banks.
    const bank = banksOf(client).find(
      (own) => own.bankAccount === bankAccount && own.bankCode === bankCode && own.ifsc === ifsc,
    );
    if (!bank) refuse(REFUSED, 'This bank account is not registered with us.');
    const method = String(type).toLowerCase();
    const offered = bank.modes?.some(
      (mode) => mode.type.toLowerCase() === method && mode.isEnabled === 'true',
    );
    const note = offered && METHOD_NAMES[method];
    if (!note) refuse(REFUSED, 'Please choose a way to pay that this bank offers.');
    const paise = toPaise(Number(amount));
    // Written as a negation so that NaN is refused too; a test for less than the minimum would let
    // it pass.
    if (!(paise >= toPaise(100))) refuse(REFUSED, 'At least Rs.100 must be paid in.');

    // Numbers follow the size of the map, PG700001 for the first, so they stay distinct only as
    // long as entries are kept.
    const echoDetails = { pgOrderId: openGatewayOrder(), merchantTransNo: `PG${700_001 + payIns.size}` };
    payIns.set(echoDetails.pgOrderId, { client, merchantTransNo: echoDetails.merchantTransNo, paise, note });
    const { email, mobileNumber: contact } = client;
    return {
      echoDetails,
      pgData: { amount: String(paise), email, contact, method, currency: 'INR', bank: bank.bankCode, vpa },
    };
  }),

  answer(sendTransactionResponse).by((outcome, { client, broker }) => {
    const order = outcome.echoDetails?.pgOrderId;
    const payIn = payIns.get(order);
    // An unknown order gives undefined here, which differs from the client, so one test covers
    // both a missing pay-in and somebody else's.
    if (payIn?.client !== client) refuse(REFUSED, 'There is no such payment.');
    const books = broker.booksOf(client);
    // Failed payments are booked as well, under the same transaction number.
    if (outcome.status !== 'true') {
      books.payIn(payIn.paise, payIn.note, payIn.merchantTransNo, 'failed');
      return { msg: 'The payment was not completed.' };
    }
    // The proof has to be checked before the books are touched, because the status is only what
    // the app reports.
    if (!provesPayment(outcome.pgPayload, order)) refuse(REFUSED, 'The payment could not be verified.');
    books.payIn(payIn.paise, payIn.note, payIn.merchantTransNo);
    return { msg: 'Funds have been added to your trading account.' };
  }),

  answer(getBeneficiaryDetails).by((_data, { client }) => ({
    beneficiaryInfo: {
      bankName: 'Banyan Bank',
      beneficiary: ENVIRONMENT.COMPANY_NAME,
      bankAccount: `DQ${client.loginID}`,
      bankAccountNo: '00600340027781',
      ifsc: 'BNYN0000060',
      amountType: 'Current',
    },
    disclaimerInfo: {
      header: 'Transfer only from your |registered accounts',
      disclaimer: 'Money from any other account is sent back within two working days. To see your accounts,',
    },
  })),
];

export const payInFeature: Feature = { answers, pages: { checkout: CHECKOUT_PAGE }, routes: gatewayRoutes };
