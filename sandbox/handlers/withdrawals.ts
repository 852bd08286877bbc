/*
 * Answers the app's withdrawal calls out of the client's books. The amounts, the new request and
 * the cancellation go through the same lookup, so they agree on which withdrawal is pending and on
 * the reference number that the client has to send back. Sums stay in paise inside the books and
 * turn into rupees on the way out, and back into paise on the way in.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { fundsOf } from '@sandbox/books/margin';
import { moneyText, toPaise } from '@sandbox/books/money';
import { banksOf } from '@sandbox/clients/banks';
import { refuse } from '@sandbox/refusal';
import {
  cancelWithdrawTransaction,
  getPayInDetails,
  getWithdraw,
  getWithdrawalAmount,
} from '@/components/screens/postlogin/funds/fundsCalls';
import { flagText } from '@/services/api/serverCall';

const REFUSED = 'EGN002';
const SEGMENT = 'Equity';
const DISCLAIMER =
  'Requests placed before 5 pm on a working day are paid out on the next. Money from shares sold today can be withdrawn once the trade is settled.';

function withdrawalsOf({ broker, client }: ClientContext) {
  const books = broker.booksOf(client);
  // A new request is refused while this finds one, so these handlers don't add a second beside it.
  const pending = books.cash.find(({ kind, status }) => kind === 'withdrawal' && status === 'pending');
  // Built from the login alone, so it is the same in every call and needs no storing.
  return { books, pending, referenceNo: `WR${client.loginID}` };
}

function checkSegment(segmentType: string): void {
  if (segmentType !== SEGMENT) refuse(REFUSED, 'There is no such segment.');
}

export const withdrawalAnswers = [
  answer(getPayInDetails).by(() => ({ segmentList: [SEGMENT] })),

  answer(getWithdrawalAmount).by(({ segmentType }, context) => {
    checkSegment(segmentType);
    const { books, pending, referenceNo } = withdrawalsOf(context);
    // Paise: 1234550 goes out as "12345.50".
    const { withdrawable, available } = fundsOf(books);
    return {
      withdrawalDetails: {
        withdrawableAmt: { amt: (withdrawable / 100).toFixed(2), dispAmt: `₹ ${moneyText(withdrawable)}` },
        availableAmt: { dispAmt: `₹ ${moneyText(available)}` },
        referenceNo,
        pendingWReq: flagText(!!pending),
        withdrawReqDtls: {
          transId: pending?.id ?? '',
          amount: pending ? `₹ ${moneyText(pending.amount)}` : '',
          disclaimer: DISCLAIMER,
          pendingDisclaimer: pending ? 'You can cancel this request until it is paid out.' : '',
        },
      },
    };
  }),

  answer(getWithdraw).by((request, context) => {
    checkSegment(request.segmentType);
    const { books, pending, referenceNo } = withdrawalsOf(context);
    const isOwn = banksOf(context.client).some(
      ({ bankAccount, bankName }) => bankAccount === request.bankAccountNo && bankName === request.bankName,
    );
    // These checks rely on `refuse` not returning; otherwise the withdrawal below would still be
    // booked.
    if (!isOwn) refuse(REFUSED, 'This bank account is not registered with us.');
    // Two decimals are required: "500.00" passes, "500" and "-5.00" do not.
    if (request.referenceNo !== referenceNo || !/^\d+\.\d\d$/.test(request.amt))
      refuse(REFUSED, 'The request is not valid.');
    if (pending) refuse(REFUSED, 'Another withdrawal is still under process.');
    books.withdraw(toPaise(Number(request.amt)));
    return { disclaimer: DISCLAIMER };
  }),

  answer(cancelWithdrawTransaction).by(({ transId, refNo }, context) => {
    const { books, pending, referenceNo } = withdrawalsOf(context);
    // With nothing pending the left side is undefined, which equals no text, so the client gets a
    // message instead of a refusal.
    const isCancelled = pending?.id === transId && refNo === referenceNo;
    if (isCancelled) books.cancelWithdrawal(transId);
    const msg = isCancelled ? 'Your request has been cancelled.' : 'This request is no longer pending.';
    return { cancelDetails: { isCancelled: flagText(isCancelled), msg } };
  }),
];
