import type { Answer } from '@sandbox/answer';
import { fundsAnswers } from '@sandbox/handlers/funds';
import { loginAnswers } from '@sandbox/handlers/login';
import { pageLinkAnswers } from '@sandbox/handlers/pageLinks';
import { passwordAnswers } from '@sandbox/handlers/passwords';
import { secureLoginAnswers } from '@sandbox/handlers/secureLogin';
import { startAnswers } from '@sandbox/handlers/start';
import { watchlistAnswers } from '@sandbox/handlers/watchlists';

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
