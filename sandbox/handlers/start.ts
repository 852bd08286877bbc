import { answer, answerAnyone } from '@sandbox/answer';
import { configuration } from '@sandbox/configuration';
import { configRequest, initRequest, shieldRegister } from '@/services/session/sessionCalls';

export const startAnswers = [
  answerAnyone(initRequest).by((_device, { phone }) => ({ appID: phone.appID })),

  answerAnyone(configRequest).by((_data, asker) => {
    const { broker, phone, base } = asker;
    const app = { config: configuration(asker) };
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
