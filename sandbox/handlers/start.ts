/*
 * Answers the calls an app makes as it starts: it gets an ID, then the configuration put together
 * from the features, with an update if one is on offer. The first two work without a login.
 */
import { type Answer, answer, answerWithoutLogin } from '@sandbox/answer';
import type { Feature } from '@sandbox/feature';
import { configRequest, initRequest, shieldRegister } from '@/services/session/sessionCalls';
import { configuration } from './configuration';

/** Its configuration has the entries of every feature. */
export const startAnswers = (features: readonly Feature[]): Answer[] => [
  answerWithoutLogin(initRequest).by((_device, { phone }) => ({ appID: phone.appID })),

  answerWithoutLogin(configRequest).by((_data, context) => {
    const { broker, phone, base } = context;
    const app = { config: configuration(context, features) };
    // Asked at each request, by the phone's desk. With 'none' the reply has no versionDetail at
    // all; other offers differ in whether the update is mandatory.
    const offer = broker.updateOffer(phone.deskID);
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
