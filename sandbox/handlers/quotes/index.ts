import type { Feature } from '@sandbox/feature';
import { chartRoutes } from './chartPage';
import { quoteDetailsAnswer } from './quoteDetails';

export const quotesFeature: Feature = { answers: [quoteDetailsAnswer], routes: chartRoutes };
