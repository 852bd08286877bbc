import { join } from 'node:path';
import staticFiles from '@fastify/static';
import webSockets from '@fastify/websocket';
import fastify, { type FastifyInstance } from 'fastify';
import type { Broker } from './broker';
import { deskCalls } from './desk/deskCalls';
import { answers, features } from './handlers';
import { webPages } from './pages';
import { brokerServices } from './service';

const APP = join(import.meta.dirname, '../dist/web');
const DESK = join(import.meta.dirname, 'desk/page');

/** Serves the broker's calls, the price feed, the web pages, the app and the desk, all on one origin. */
export async function buildSandbox(broker: Broker): Promise<FastifyInstance> {
  const server = fastify({ forceCloseConnections: true });
  server.setErrorHandler((error: { statusCode?: number; message: string }, _request, reply) => {
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(error);
    return reply.code(status).send({ message: error.message });
  });
  // Any page that is open in the same browser can send a simple POST here.
  server.addHook('onRequest', async ({ headers, host }, reply) => {
    if (headers.origin && !headers.origin.endsWith(`://${host}`))
      return reply.code(403).send({ message: 'Only its own pages may call the sandbox.' });
  });
  await server.register(webSockets);

  await server.register(staticFiles, { root: DESK, prefix: '/desk/files/' });
  // The names of these files change with their content, so they can be cached for ever.
  await server.register(staticFiles, {
    root: APP,
    prefix: '/',
    index: false,
    decorateReply: false,
    immutable: true,
    maxAge: '1y',
  });
  const uncached = { cacheControl: false, maxAge: 0, immutable: false };
  server.get('/', (_request, reply) => reply.sendFile('index.html', DESK));
  server.get('/phone/:desk/', (_request, reply) =>
    reply.header('Cache-Control', 'no-cache').sendFile('index.html', APP, uncached),
  );

  await server.register(async (calls) => deskCalls(calls, broker, features));
  brokerServices(server, broker, answers);
  webPages(server, features);
  for (const { routes } of features) await server.register(async (own) => routes?.(own, broker));
  await server.register(async (sockets) => {
    broker.pushes.serve(sockets);
    broker.priceFeed.serve(sockets, broker.faults);
  });
  server.addHook('onClose', () => broker.priceFeed.close());
  return server;
}

/** Port 0 takes any free one. The price feed's TCP port is the next one. */
export async function startSandbox(broker: Broker, port: number, host: string): Promise<string> {
  const server = await buildSandbox(broker);
  const address = await server.listen({ port, host });
  await broker.priceFeed.listen(port && port + 1, host);
  return address.replace('127.0.0.1', 'localhost');
}
