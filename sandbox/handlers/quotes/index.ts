import type { Feature } from '@sandbox/feature';
import { chartRoutes } from './chartPage';
import { companyAnswers } from './company';
import { contractAnswers } from './contracts';
import { quoteDetailsAnswer } from './quoteDetails';

export const quotesFeature: Feature = {
  answers: [quoteDetailsAnswer, ...contractAnswers, ...companyAnswers],
  routes: chartRoutes,
};
