import { getMarginReport, tradingBalance } from '@/services/accountCalls';
import { KeptReply } from '@/services/api/KeptReply';
import { storeFundsBalance } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';

/** The client's limits, with the funds available for trading among them. */
export const MARGIN_LIMITS = new KeptReply(
  async ({ ask }) => (await ask(getMarginReport, { fundType: 'Equity' })).limits ?? [],
  'funds',
);

// For the screens that only show the balance.
MARGIN_LIMITS.subscribe(() => {
  const balance = tradingBalance(MARGIN_LIMITS.getSnapshot());
  if (balance !== undefined) rootStore.dispatch(storeFundsBalance(balance));
});
