import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { ERROR_INFOID } from '@/constants/codes';
import { URL_PATHS } from '@/constants/urlPaths';
import { decryptText, encryptText } from '@/services/api/encryption';
import { type Answer, FileReply } from './answer';
import type { Broker } from './broker';
import type { Client } from './clients/accounts';
import type { Fault } from './faults';
import { onEveryPhone } from './pages';
import type { Phone } from './phones/phones';
import { Refusal, refuse, refuseExpired } from './refusal';

interface Envelope {
  request: { data: unknown; appID: string | null; enable?: string | null };
}

type ServiceRequest = FastifyRequest<{ Params: { desk?: string } }>;

/** Alerts and push registration, but not the alert filters. */
const OF_ALERT_SERVICE = /^\/(Alert|shield-services)\/(?!FilterList\/)/;

/** Goes by the path, not by the server that the app's call names: a wrong one must fail here too. */
const addressOf = (path: string) => (OF_ALERT_SERVICE.test(path) ? path : `/dqservices${path}`);

/**
 * The broker's two services: trading, and alerts with push messages. Each phone in a browser has its own path to them;
 * emulators and real phones have none.
 */
export function brokerServices(server: FastifyInstance, broker: Broker, answers: readonly Answer[]): void {
  server.register(async (services) => {
    // An encrypted body isn't JSON, though its header says so.
    services.removeAllContentTypeParsers();
    services.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));

    for (const answer of answers)
      for (const path of onEveryPhone(addressOf(answer.path)))
        services.post(path, (request, reply) => serve(request as ServiceRequest, reply, answer));
    // Without this, an encrypted call that nothing answers is told that its body is no JSON.
    services.post('/*', (_request, reply) => reply.callNotFound());
  });

  async function serve(request: ServiceRequest, reply: FastifyReply, answer: Answer) {
    const fault = broker.faults.take(answer.path, request.params.desk ?? '');
    if (fault?.kind === 'silence') return reply.hijack();
    if (fault?.kind === 'drop') return dropConnection(reply);
    if (fault?.kind === 'status') return reply.code(fault.status).send('');
    if (fault?.kind === 'brokenJSON') return reply.type('application/json').send('{"response":{"data":');
    if (fault?.kind === 'delay') await wait(fault.milliseconds);

    const encrypted = request.headers['x-encrypt'] === 'true';
    const body = request.body as string;
    let envelope: Envelope;
    try {
      envelope = JSON.parse(encrypted ? decryptText(body) : body);
    } catch {
      return reply.code(400).send('');
    }

    const response = await respond(answer, envelope, fault, request);
    if (fault?.kind === 'lostReply') return dropConnection(reply);
    if (response instanceof FileReply) {
      return reply
        .header('Content-Type', 'application/octet-stream')
        .header('Content-Disposition', `attachment; filename=${response.fileName}`)
        .send(Buffer.from(response.bytes));
    }
    const text = JSON.stringify({ response: { ...response, serverTime: String(Date.now()) } });
    return reply
      .header('Content-Type', 'application/json')
      .header('X-ENCRYPT', String(encrypted))
      .send(encrypted ? encryptText(text) : text);
  }

  async function respond(
    answer: Answer,
    { request }: Envelope,
    fault: Fault | undefined,
    from: ServiceRequest,
  ) {
    try {
      if (fault?.kind === 'refusal')
        throw new Refusal(fault.infoID, fault.infoMsg, fault.toastMode ?? 'error', fault.data);
      const phone = identify(answer, request.appID, from.params.desk ?? '');
      const context = { broker, phone, enable: request.enable, base: baseOf(from), host: from.hostname };
      const data = await answer.give(request.data, { ...context, client: phone.session?.client as Client });
      return data instanceof FileReply ? data : { data, infoID: '0', infoMsg: '' };
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return { data: error.data, infoID: error.infoID, infoMsg: error.infoMsg, toastMode: error.toastMode };
    }
  }

  function identify(answer: Answer, appID: string | null, desk: string): Phone {
    const known = broker.phones.find(appID);
    if (answer.path === URL_PATHS.INIT) return known ?? broker.phones.register(desk);
    const phone = known ?? refuse(ERROR_INFOID.INVALID_APPID, 'This app is not registered.');
    if (answer.needsLogin && !phone.session?.complete) refuseExpired();
    return phone;
  }
}

function dropConnection(reply: FastifyReply): void {
  reply.hijack();
  // Sends some bytes first, because browsers repeat a call that was dropped before that.
  reply.raw.writeHead(200, { 'Content-Length': '100' });
  reply.raw.write('{', () => reply.raw.destroy());
}

function baseOf(request: ServiceRequest): string {
  const { desk } = request.params;
  return `${request.protocol}://${request.host}${desk ? `/phone/${desk}` : ''}`;
}
