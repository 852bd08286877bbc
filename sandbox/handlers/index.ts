import type { Answer } from '@sandbox/answer';
import { fundsAnswers } from './funds';
import { loginAnswers } from './login';
import { pageLinkAnswers } from './pageLinks';
import { passwordAnswers } from './passwords';
import { secureLoginAnswers } from './secureLogin';
import { startAnswers } from './start';
import { watchlistAnswers } from './watchlists';

/** Every call that the broker's services answer. A feature adds its own list. */
export const answers: Answer[] = [
  ...startAnswers,
  ...loginAnswers,
  ...secureLoginAnswers,
  ...passwordAnswers,
  ...watchlistAnswers,
  ...fundsAnswers,
  ...pageLinkAnswers,
];
