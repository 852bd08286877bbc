import type { Feature } from '@sandbox/feature';
import { chartRoutes } from './chartPage';
import { companyAnswers } from './company';
import { contractAnswers } from './contracts';
import { fundamentalsAnswers } from './fundamentals';
import { peerAnswers } from './peers';
import { quoteDetailsAnswer } from './quoteDetails';
import { statementAnswers } from './statements';

export const quotesFeature: Feature = {
  answers: [
    quoteDetailsAnswer,
    ...contractAnswers,
    ...companyAnswers,
    ...fundamentalsAnswers,
    ...peerAnswers,
    ...statementAnswers,
  ],
  routes: chartRoutes,
};
