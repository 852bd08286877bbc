/*
 * Plays the depository, where a client authorises the sale of shares with a T-PIN. The app asks
 * whether approval is needed and gets the address of a page made for one visit. That page posts
 * the T-PIN back, and a match approves the visit's shares in the books. The browser then moves to
 * the gateway response, which tells the app the outcome. Answers and routes share the visits and
 * T-PINs, which are held in memory.
 */
import { randomInt, randomUUID } from 'node:crypto';
import { answer } from '@sandbox/answer';
import { needsApproval, unapproved } from '@sandbox/books/approval';
import type { Books } from '@sandbox/books/books';
import type { Product } from '@sandbox/books/records';
import type { Client } from '@sandbox/clients/accounts';
import type { Feature, WebPage } from '@sandbox/feature';
import type { Instrument } from '@sandbox/market/market';
import { onEveryPhone, pageHtml } from '@sandbox/pages';
import { flagText } from '@/services/api/serverCall';
import { edisConfigDetails, generateTPin, getEDISAuthorizationDetails } from '@/services/orders/edisCalls';
import { productTypeText } from '@/utils/orders';
import { amountOf, instrumentOf } from './orders/orderTerms';

/** One visit to the depository's page, named by the random part of its address. */
interface Visit {
  /**
   * The page's requests name just the visit, so the client has to be remembered here.
   */
  client: Client;
  /**
   * Set when the visit begins, and approved in these quantities even if the holdings change
   * meanwhile.
   */
  sales: { instrument: Instrument; quantity: number }[];
  /**
   * Undefined until the page has posted once, and final after that.
   */
  outcome?: 'approved' | 'failed';
}

/**
 * Valid for a client until a new T-PIN is generated.
 */
const FIRST_TPIN = '123456';
/**
 * Weak keys, so that a stored T-PIN does not keep its client in memory.
 */
const tpins = new WeakMap<Client, string>();
/**
 * A finished visit stays in the map, because the response page still has to read its outcome.
 */
const visits = new Map<string, Visit>();

/**
 * Lists what is still unapproved of each share and leaves out those with nothing to approve.
 */
function allHoldings(books: Books): Visit['sales'] {
  return books.market
    .shares()
    .map((instrument) => ({ instrument, quantity: unapproved(books, instrument) }))
    .filter(({ quantity }) => quantity > 0);
}

function depositoryPage({ client, sales }: Visit): WebPage {
  const rows = sales.map(
    ({ instrument, quantity }) => `<tr><td>${instrument.underlying.name}</td><td>${quantity}</td></tr>`,
  );
  // The map holds generated T-PINs alone, so a client missing from it still uses the first one.
  const hint = tpins.has(client) ? 'Your T-PIN is in the desk’s outbox.' : `Your T-PIN is ${FIRST_TPIN}.`;
  // Cancel posts an empty T-PIN, which matches none and so fails the visit. The script goes on to
  // a relative address, which keeps a phone's prefix in the path, and carries the query along so
  // that the response page finds the visit.
  return {
    title: 'Authorise a sale',
    body: `<p>${hint} It lets your broker take the shares below today.</p>
      <form><label>T-PIN <input name="tpin" type="password" inputmode="numeric" autocomplete="off"></label>
      <button class="main">Verify</button><button name="cancel">Cancel</button></form>
      <h2>Shares</h2><table>${rows.join('')}</table>
      <script>
        document.forms[0].onsubmit = async (event) => {
          event.preventDefault();
          const tpin = event.submitter?.name === 'cancel' ? '' : event.target.tpin.value;
          const headers = { 'content-type': 'application/json' };
          await fetch(location.href, { method: 'POST', headers, body: JSON.stringify({ tpin }) });
          location.replace('../Order/EDISGatewayResponse' + location.search);
        };
      </script>`,
  };
}

/** The app reads the heading on Android and the title on iOS. */
function gatewayPage(visit: Visit | undefined): string {
  // An unknown visit, or one without an outcome yet, counts as failed.
  const [heading, title] =
    visit?.outcome === 'approved' ? ['Transaction Successful', 'Success'] : ['Transaction Failed', 'Failure'];
  // The page is built with the heading as its title, and then the start of the title alone is
  // exchanged.
  const page = pageHtml({ title: heading, body: '<p>You can go back to the app.</p>' });
  return page.replace(`<title>${heading}`, `<title>${title}`);
}

/**
 * Types alone: without a schema, fastify does not check that a request matches them.
 */
interface Visiting {
  Querystring: { visit: string };
  Body: { tpin?: string };
}

export const edisFeature: Feature = {
  answers: [
    answer(getEDISAuthorizationDetails).by((data, { broker, client }) => {
      // Just the increase over the approved quantity counts: raising a sale from 30 to 50 asks
      // about 20.
      const more = amountOf(data.qty) - amountOf(String(data.modifyApprovedQty));
      const product = productTypeText(data.productType) as Product;
      const instrument = instrumentOf(broker.market, data.symObj);
      const required = needsApproval(broker.booksOf(client), instrument, product, more);
      return {
        isAuthRequired: flagText(required),
        isApproveAll: 'true' as const,
        isApproveSingle: 'true' as const,
        optedApproval: 'approveSingle',
        showTPIN: 'true' as const,
      };
    }),

    answer(edisConfigDetails).by(({ isApproveAll, approvalDetails }, { broker, client, base }) => {
      const named = approvalDetails.map(({ symObj, qty }) => ({
        instrument: instrumentOf(broker.market, symObj),
        quantity: amountOf(String(qty)),
      }));
      const id = randomUUID();
      // Approving all takes every unapproved holding in place of the shares named in the request.
      visits.set(id, {
        client,
        sales: isApproveAll === 'true' ? allHoldings(broker.booksOf(client)) : named,
      });
      return { url: `${base}/pages/depository?visit=${id}` };
    }),

    answer(generateTPin).by((_data, { broker, client, phone }) => {
      // The upper bound is exclusive, so the result runs from 100000 to 999999 and has six digits.
      const tpin = String(randomInt(100_000, 1_000_000));
      // Replaces the former T-PIN at once, also for visits already open, since the check reads it
      // when the page posts.
      tpins.set(client, tpin);
      broker.outbox.send(phone.deskID, client, 'otp', `${tpin} is your new T-PIN for the depository.`, tpin);
      return {};
    }),
  ],

  routes(server, broker) {
    for (const path of onEveryPhone('/pages/depository')) {
      server.get<Visiting>(path, ({ query }, reply) => {
        const visit = visits.get(query.visit);
        // `gatewayPage` gets undefined here, so an unknown visit is shown the failure page instead
        // of the form.
        return reply.type('text/html').send(visit ? pageHtml(depositoryPage(visit)) : gatewayPage(visit));
      });
      server.post<Visiting>(path, ({ query, body }) => {
        const visit = visits.get(query.visit);
        // Each visit has one try. A second post has no effect, so it can neither approve the
        // shares again nor turn a failure into a success.
        if (!visit || visit.outcome) return {};
        visit.outcome = body.tpin === (tpins.get(visit.client) ?? FIRST_TPIN) ? 'approved' : 'failed';
        if (visit.outcome === 'approved')
          for (const { instrument, quantity } of visit.sales)
            broker.booksOf(visit.client).approve(instrument, quantity);
        return {};
      });
    }
    for (const path of onEveryPhone('/Order/EDISGatewayResponse'))
      server.get<Visiting>(path, ({ query }, reply) =>
        reply.type('text/html').send(gatewayPage(visits.get(query.visit))),
      );
  },
};
