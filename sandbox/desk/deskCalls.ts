/*
 * Serves the HTTP calls that steer the simulated broker from outside: they create clients, queue
 * faults, expire phones, change the price feed and send messages. Handlers pass a validated body
 * or a query on to one part of the broker, often with the desk ID that picks a phone. Features add
 * calls of their own through their switches, each of which becomes a POST route.
 */
import type { Broker, UpdateOffer } from '@sandbox/broker';
import { CLIENT_KINDS, type ClientKind, describeClient } from '@sandbox/clients/accounts';
import type { Fault } from '@sandbox/faults';
import type { DeskSwitch, Feature } from '@sandbox/feature';
import { CONNECTION_ENDS, type ConnectionEnd } from '@sandbox/feed/feedServer';
import { FEED_STATES, type FeedState } from '@sandbox/feed/priceFeed';
import { Refusal } from '@sandbox/refusal';
import type { FastifyInstance } from 'fastify';

/** Limits a desk call to the phone in one browser tab. Without it, the call applies to all phones. */
interface PhoneFilter {
  desk?: string;
}

interface PushOrder extends PhoneFilter {
  title?: string;
  text?: string;
  clickAction?: string;
  address?: string;
  picture?: string;
}

const text = { type: 'string' } as const;

/**
 * Fastify's validator writes the defaults into the body and turns numeric strings from a form into
 * integers, so a fault sent with only the kind 'status' arrives with status 500 and one time to
 * go.
 */
const FAULT_SCHEMA = {
  type: 'object',
  required: ['kind'],
  properties: {
    kind: { enum: ['refusal', 'status', 'brokenJSON', 'silence', 'delay', 'drop', 'lostReply'] },
    path: { ...text, default: '' },
    times: { type: 'integer', minimum: 1, default: 1 },
    infoID: { ...text, default: 'EGN002' },
    status: { type: 'integer', minimum: 200, maximum: 599, default: 500 },
    milliseconds: { type: 'integer', minimum: 0, default: 3000 },
    infoMsg: text,
    toastMode: text,
    data: { type: 'object' },
    desk: text,
  },
};

/** The calls of the desk, which its page and the tests use. */
export function deskCalls(server: FastifyInstance, broker: Broker, features: readonly Feature[]): void {
  // The desk ID may be in the query or in the body, and the body is optional.
  server.addHook<{ Querystring: PhoneFilter }>('preValidation', async (request) => {
    // This has to happen before validation, because the schemas demand an object: a POST without a
    // body becomes one here. With a desk ID in both places, the body's wins.
    if (request.method === 'POST') request.body = { ...request.query, ...(request.body as object) };
  });

  server.get('/desk/clients', () => broker.clients.all().map(describeClient));

  server.get('/desk/roads', () => CLIENT_KINDS);
  server.post<{ Body: { road: ClientKind } }>(
    '/desk/clients',
    { schema: { body: bodyOf({ road: { enum: Object.keys(CLIENT_KINDS) } }, ['road']) } },
    ({ body }) => describeClient(broker.clients.create(body.road)),
  );

  server.get<{ Querystring: PhoneFilter }>('/desk/outbox', ({ query }) => broker.outbox.list(query.desk));

  server.get<{ Querystring: PhoneFilter }>('/desk/faults', ({ query }) => broker.faults.list(query.desk));
  server.post<{ Body: Fault }>('/desk/faults', { schema: { body: FAULT_SCHEMA } }, ({ body }) => {
    broker.faults.add(body);
    return broker.faults.list(body.desk);
  });
  server.delete<{ Querystring: PhoneFilter }>('/desk/faults', ({ query }) => {
    broker.faults.clear(query.desk);
    return broker.faults.list(query.desk);
  });

  server.post<{ Body: PhoneFilter }>('/desk/expire', { schema: { body: bodyOf({}) } }, ({ body }) => {
    broker.phones.expire(body.desk);
    return {};
  });
  server.post<{ Body: PhoneFilter }>('/desk/forget-app', { schema: { body: bodyOf({}) } }, ({ body }) => {
    broker.phones.forget(body.desk);
    return {};
  });

  // Without `how`, validation fills in 'broken'; the page's network button asks for 'silent'
  // instead.
  server.post<{ Body: PhoneFilter & { how: ConnectionEnd } }>(
    '/desk/drop-prices',
    { schema: { body: bodyOf({ how: { enum: CONNECTION_ENDS, default: 'broken' } }) } },
    ({ body }) => {
      broker.priceFeed.drop(body.how, body.desk);
      return {};
    },
  );

  server.get<{ Querystring: PhoneFilter }>('/desk/prices', ({ query }) => ({
    state: broker.priceFeed.stateOf(query.desk),
  }));
  server.post<{ Body: PhoneFilter & { state: FeedState } }>(
    '/desk/prices',
    { schema: { body: bodyOf({ state: { enum: FEED_STATES } }, ['state']) } },
    ({ body }) => {
      broker.priceFeed.turn(body.state, body.desk);
      return {};
    },
  );

  server.get<{ Querystring: PhoneFilter }>('/desk/update', ({ query }) => ({
    offer: broker.updateOffer(query.desk),
  }));
  server.post<{ Body: PhoneFilter & { offer: UpdateOffer } }>(
    '/desk/update',
    { schema: { body: bodyOf({ offer: { enum: ['none', 'optional', 'mandatory'] } }, ['offer']) } },
    ({ body }) => {
      broker.updateOffers.set(body.desk ?? '', body.offer);
      return {};
    },
  );

  // A switch's name is also its path, so it must be unique among the features and differ from the
  // other POST paths here: Fastify refuses a second route with the same method and path.
  const switches = features.flatMap((feature) => Object.entries(feature.switches ?? {}));
  // JSON leaves out functions, so the page gets a switch's fields but not its `turn`.
  server.get('/desk/switches', () => Object.fromEntries(switches));
  for (const [name, deskSwitch] of switches) serveSwitch(server, broker, name, deskSwitch);

  const pushProperties = { title: text, text, clickAction: text, address: text, picture: text };
  // An address without a click action makes the message a redirect, and it travels as a JSON list:
  // /funds becomes ["/funds"]. A click action that is given is kept. The page reads `reached` to
  // tell whether a phone was listening.
  server.post<{ Body: PushOrder }>(
    '/desk/push',
    { schema: { body: bodyOf(pushProperties) } },
    ({ body }) => ({
      reached: broker.pushes.send(
        {
          title: body.title ?? '',
          body: body.text ?? '',
          click_action: body.clickAction ?? (body.address ? 'URL_REDIRECTION' : ''),
          actions: body.address ? JSON.stringify([body.address]) : '',
          icon: '',
          image: body.picture ?? '',
        },
        body.desk,
      ),
    }),
  );
}

function serveSwitch(server: FastifyInstance, broker: Broker, name: string, { fields, turn }: DeskSwitch) {
  const names = Object.keys(fields);
  // Each field is text, and required unless marked optional, so `turn` runs only when the required
  // ones are present.
  const body = bodyOf(
    Object.fromEntries(names.map((field) => [field, text])),
    names.filter((field) => !fields[field]?.optional),
  );
  server.post<{ Body: Record<string, string> }>(`/desk/${name}`, { schema: { body } }, (request, reply) => {
    try {
      return { message: turn(request.body, broker) };
    } catch (error) {
      // A refusal is an expected outcome, whose message the page shows as a notice. Any other
      // error goes on to Fastify's error handling.
      if (!(error instanceof Refusal)) throw error;
      return reply.code(400).send({ message: error.message });
    }
  });
}

/**
 * Adds the desk ID to each schema as an optional text, so even a call without properties of its
 * own can be limited to one phone.
 */
function bodyOf(properties: Record<string, object>, required: string[] = []) {
  return { type: 'object', required, properties: { ...properties, desk: text } };
}
