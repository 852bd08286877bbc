import { type Answer, answer, answerAnyone } from '@sandbox/answer';
import type { Feature } from '@sandbox/feature';
import { configRequest, initRequest, shieldRegister } from '@/services/session/sessionCalls';
import { configuration } from './configuration';

/** Its configuration has the entries of every feature. */
export const startAnswers = (features: readonly Feature[]): Answer[] => [
  answerAnyone(initRequest).by((_device, { phone }) => ({ appID: phone.appID })),

  answerAnyone(configRequest).by((_data, asker) => {
    const { broker, phone, base } = asker;
    const app = { config: configuration(asker, features) };
    const offer = broker.updateOffers.get(phone.deskID) ?? broker.updateOffers.get('') ?? 'none';
    if (offer === 'none') return { app };
    return {
      app,
      versionDetail: {
        url: `${base}/pages/update`,
        mandatory: offer === 'mandatory',
        releaseNotes: 'A new version with faster charts and smaller downloads is ready.',
      },
    };
  }),

  answer(shieldRegister).by(() => ({})),
];
