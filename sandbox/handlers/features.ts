// One line for each feature: its `Feature`, or only the list of its answers.
export { analyticsFeature } from './analytics';
export { booksDesk } from './books';
export { conversionAnswers } from './conversion';
export { discrepancyAnswers } from './discrepancies';
export { edisFeature } from './edis';
export { fundsHistoryAnswers } from './fundsHistory';
export { loginAnswers } from './login';
export { marginAnswers } from './margin';
export { marketAnswers } from './markets';
export { orderPadFeature } from './orders/orderPad';
export { pageLinkAnswers } from './pageLinks';
export { passwordAnswers } from './passwords';
export { payInFeature } from './payIn';
export { secureLoginAnswers } from './secureLogin';
export { startAnswers } from './start';
export { watchlistAnswers } from './watchlists';
export { withdrawalAnswers } from './withdrawals';
