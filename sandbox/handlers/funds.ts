/*
 * Answers the margin report from two figures kept on the client, deposited and used, working out
 * what is left to trade as their difference on each call.
 */
import { answer } from '@sandbox/answer';
import { getMarginReport } from '@/services/accountCalls';
import { inrFormat } from '@/utils/numbers';

export const fundsAnswers = [
  answer(getMarginReport).by((_data, { client }) => {
    const { deposited, used } = client.funds;
    const row = (desc: string, amount: number) => ({ desc, balance: inrFormat(amount) });
    return {
      limits: [
        row('Funds available for trading', deposited - used),
        row('Funds deposited', deposited),
        row('Margin used', used),
      ],
    };
  }),
];
