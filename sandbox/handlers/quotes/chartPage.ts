import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import type { Broker } from '@sandbox/broker';
import { INDIA_AHEAD } from '@sandbox/market/calendar';
import { HISTORY_DAYS } from '@sandbox/market/history';
import { type Instrument, type Market, symbolRecord } from '@sandbox/market/market';
import { onEveryPhone } from '@sandbox/pages';
import type { Phone, Session } from '@sandbox/phones/phones';
import type { FastifyInstance } from 'fastify';
import { fullName } from '@/utils/symbols';

const LIBRARY = dirname(createRequire(import.meta.url).resolve('lightweight-charts/package.json'));
const SCRIPTS = {
  'library.js': join(LIBRARY, 'dist/lightweight-charts.standalone.production.js'),
  'chart.js': join(import.meta.dirname, 'chart.js'),
};

/** A ticket gives no access. It only identifies the session, so that the page can report that it has ended. */
const tickets = new WeakMap<Session, string>();
const holders = new Map<string, Phone>();

export function chartRequest(instrument: Instrument, phone: Phone): object {
  const { session } = phone;
  const ticket = (session && tickets.get(session)) ?? randomUUID();
  if (session) tickets.set(session, ticket);
  holders.set(ticket, phone);
  const { mktSegId, token } = instrument;
  return { name: fullName(symbolRecord(instrument)), mktSegId, token, ticket };
}

function holds(ticket: string): boolean {
  const session = holders.get(ticket)?.session;
  return session !== undefined && tickets.get(session) === ticket;
}

/** The library shows every time as UTC, so India's clock is passed off as that. */
const chartTime = (moment: number) => Math.floor((moment + INDIA_AHEAD) / 60_000) * 60;

function prices(market: Market, instrument: Instrument) {
  const { open, high, low, lastPrice } = market.quote(instrument);
  const today = { day: market.today, open, high, low, close: lastPrice };
  const now = chartTime(market.clock());
  return {
    precision: instrument.precision,
    days: [...market.history(instrument, HISTORY_DAYS), today].map(({ day, open, high, low, close }) => ({
      time: chartTime(day),
      open,
      high,
      low,
      close,
    })),
    minutes: market
      .inlineChart(instrument)
      .dataPoints.map((value, row, all) => ({ time: now - 60 * (all.length - 1 - row), value })),
  };
}

const PAGE = `<!doctype html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Chart</title><style>
  html, body { height: 100%; margin: 0; overflow: hidden; }
  body { display: flex; flex-direction: column; font: 600 13px system-ui, sans-serif; }
  header { display: flex; align-items: center; gap: 8px; padding: 0 8px 4px 16px; }
  header[hidden] { display: none; }
  h1 { flex: 1; margin: 0; font-size: 15px; }
  main { flex: 1; min-height: 0; }
  nav { display: flex; justify-content: space-evenly; padding: 8px 0; }
  button { padding: 9px 14px; border: 0; border-radius: 8px; font: inherit; color: inherit; background: none; }
  header button, [aria-pressed="true"] { background: #8882; }
</style></head><body>
<header hidden><h1></h1><button id="orderBook">Order book</button><button id="orderPad">Sell</button></header>
<main aria-label="Prices"></main><nav aria-label="Period"></nav>
<script src="/chart/library.js"></script><script type="module" src="/chart/chart.js"></script></body></html>`;

export function chartRoutes(server: FastifyInstance, { market }: Broker): void {
  for (const path of onEveryPhone('/pages/chart')) {
    server.get(path, (_request, reply) => reply.type('text/html').send(PAGE));
  }
  for (const [name, file] of Object.entries(SCRIPTS)) {
    server.get(`/chart/${name}`, (_request, reply) => reply.type('text/javascript').send(readFileSync(file)));
  }
  server.get<{ Querystring: Record<'mktSegId' | 'token' | 'ticket', string> }>(
    '/chart/prices',
    ({ query }, reply) => {
      if (!holds(query.ticket)) return reply.code(401).send();
      const instrument = market.find(query.mktSegId, query.token);
      if (!instrument) return reply.code(404).send();
      return reply.header('Cache-Control', 'no-store').send(prices(market, instrument));
    },
  );
}
