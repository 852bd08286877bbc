/*
 * Serves the broker's web pages as whole HTML documents. webPages merges the pages defined here
 * with those the features bring, once, when the routes are registered, and a request then only
 * looks up its name in that map. Each page is reachable under two paths, with and without a desk,
 * and both give the same answer. pageHtml puts the shared frame round a page's title and body at
 * each request.
 */
import type { FastifyInstance } from 'fastify';
import { ENVIRONMENT } from '@/constants/environment';
import { STAND_IN_STYLE } from '@/platform/standInStyle';
import type { Feature, WebPage } from './feature';

/** The broker's web pages, with invented content. */
const PAGES: Record<string, WebPage> = {
  terms: {
    title: 'Terms and Conditions',
    body: `<p>This is a sandbox. Its market, its companies and its money are invented, and so are these terms.</p>
      <h2>1. Your account</h2><p>Keep your password to yourself, even a sandbox one.</p>
      <h2>2. Orders</h2><p>An order you place here is filled by a program on this machine. Nothing is bought or sold.</p>
      <h2>3. Prices</h2><p>Prices follow a random walk and say nothing about any security.</p>`,
  },
  'open-account': {
    title: 'Open an account',
    body: `<p>In the sandbox an account is one press away: the desk beside the phone makes a fresh client for every
      way of logging in.</p>
      <ol><li>Choose how the client logs in.</li><li>Press “New client”.</li><li>Log in with the ID shown.</li></ol>`,
  },
  help: {
    title: 'Help and Support',
    body: `<h2>I can’t log in</h2><p>The desk lists every sample client with its password. One-time passwords arrive
      in the outbox there.</p>
      <h2>Prices stand still</h2><p>Check whether the desk has a fault switched on for the price feed.</p>
      <h2>Start afresh</h2><p>Restart the sandbox: accounts, orders and prices begin anew.</p>`,
  },
  'secure-login': {
    title: 'Secure login',
    body: `<p>The lock of your phone, a fingerprint, a face or a code, proves that it is you. After one login with your
      password you get in with the lock alone until the session ends.</p>`,
  },
  ipo: {
    title: 'IPO',
    body: `<h2>Open now</h2>
      <table><tr><td>Saffron Loom Textiles<br><small>Lots of 66</small></td><td>₹ 212 to 224</td></tr></table>
      <h2>Opening soon</h2>
      <table><tr><td>Monsoon Grid Power<br><small>Price and lot follow</small></td><td>Next month</td></tr></table>
      <p><small>In the sandbox nobody can apply.</small></p>`,
  },
  pledge: {
    title: 'Pledge',
    body: `<p>Pledge holdings to raise your trading limit. You keep the shares and their dividends.</p>
      <p>In the sandbox holdings can’t be pledged.</p>`,
  },
  profile: {
    title: 'Your profile',
    body: `<p>Address, bank accounts and nominees are kept here.</p><p>In the sandbox a profile can’t be changed.</p>`,
  },
  update: {
    title: 'Update',
    body: '<p>This stands for the store page of the newest version. Go back to the app to continue.</p>',
  },
  reachable: { title: 'Reachable', body: '<p>The line is fine.</p>' },
};

const STYLE = `
  :root { color-scheme: light dark; }
  body {${STAND_IN_STYLE} margin: 0 auto; max-width: 34rem; padding: 24px 20px 40px; }
  footer { margin-top: 32px; }`;

/** A whole document in the look of the broker's pages. */
export function pageHtml({ title, body }: WebPage): string {
  // Title and body go in unchanged. That lets a body carry its own tags, and it means that both
  // must already be valid HTML; the title appears twice, in the head and as the heading.
  return `<!doctype html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${title}</title><style>${STYLE}</style></head>
<body><h1>${title}</h1>${body}<footer><small>${ENVIRONMENT.COMPANY_NAME}, sandbox</small></footer></body></html>`;
}

/** The routes of a path: for phones in a browser tab, and for emulators and real phones. */
export function onEveryPhone(path: string): string[] {
  // For "/pages/help" this gives "/phone/:desk/pages/help" and "/pages/help". The path must begin
  // with a slash, because it is joined directly to the desk parameter.
  return [`/phone/:desk${path}`, path];
}

export function webPages(server: FastifyInstance, features: readonly Feature[]): void {
  // The order decides who wins: a later entry with the same name replaces an earlier one, so a
  // feature can override a page from here, and a later feature one from an earlier feature.
  const tables = [PAGES, ...features.map((feature) => feature.pages ?? {})];
  const pages = new Map(tables.flatMap((table) => Object.entries(table)));
  for (const path of onEveryPhone('/pages/:page')) {
    server.get<{ Params: { page: string } }>(path, ({ params }, reply) => {
      // Only the page name counts; the desk in the longer path is not read. A map finds just the
      // names put into it, so a word such as "constructor" leads to the 404 too.
      const page = pages.get(params.page);
      if (!page) return reply.code(404).type('text/plain').send('There is no such page.');
      // Without this type Fastify would send the string as plain text, and the browser would show
      // the markup.
      return reply.type('text/html').send(pageHtml(page));
    });
  }
}
