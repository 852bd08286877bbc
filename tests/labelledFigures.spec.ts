/*
 * Checks that figures on the money screens stand by the right labels and in the right colours. The
 * broker's replies are rewritten on their way to the page so that a figure reads as its own member
 * name, and the page's visible text is then compared with the expected wording. A table of screens
 * drives the first test; the second does the same for a quote and also renumbers the live feed.
 * The rewriting must be in place before a screen asks for its data.
 */
import type { Page } from '@playwright/test';
import { strFromU8, unzlibSync } from 'fflate';
import { URL_PATHS } from '@/constants/urlPaths';
import { FrameCutter, frameOf } from '@/services/streaming/frames';
import { removeComma } from '@/utils/numbers';
import { expect, test } from './support/phone';
import { plainText } from './support/requests';
import { type Step, tab, tap } from './support/steps';
import { goHome, open, walk } from './support/walk';
import { WAYS, type Way } from './support/ways';

/**
 * What a client reads on the screens that show money. In place of its figure each member of the reply says its name, so
 * that a label over another's figure shows. Those that decide a colour are given as numbers: ▲ stands before what is
 * green, ▼ before what is red.
 */
const SCREENS: [keyof typeof WAYS, given: Record<string, unknown>, ...[Step[], ...string[]][]][] = [
  [
    'holdings',
    { totalPnL: '1', dayPnL: '-2', profitLoss: '3', change: '-4' },
    [
      [],
      'Curr Amt currentAmt Total P&L ▲dispTotalPnL (totalPnLPercent)',
      "Invest Amt investmentAmt Today's P&L ▼-2 (dayPnLChPercent)",
    ],
    [
      tap(/^EKLAVIM/),
      '▲3 (pnlPercent%) Curr Val. marketValue Avg. avgPrice Qty. dispQty LTP ltp ▼(changePercent%)',
      'Normal Qty dispNrmlQty MTF Qty dispMtfQty Total Qty Qty',
      'Market Value marketValue Invest Value openValue Day P&L ▼-2',
    ],
  ],
  [
    'positions',
    { totalPnL: '-1', bodQty: '2' },
    [[], 'P&L: ▼-1'],
    [
      tap(/^KAVINDRO/),
      'BOD Qty 2 BOD Rate bodRate BOD Value bodValue',
      'Buy Qty buyQty Buy Avg buyAvg Buy Value buyValue',
      'Sell Qty sellQty Sell Avg sellAvg Sell Value sellValue',
      'Market Value marketValue Open Value openValue',
    ],
  ],
  [
    'order book',
    { changePercent: '-1' },
    [[], 'tradeQty/orderQty PRITHVAK Ord Price price', 'LTP ltp ▼(-1%)'],
    [
      tap(/EXECUTED.*RAJVANTI/),
      'Avg Price avgPrice Traded Value tradedValue Order Value orderValue Trigger Price trigPrice',
      'Order ID orderID Order Time dispOrderTime Disclosed Qty discQty',
      'Exch.Order No exchOrdNo Exch.Order Time exchOrderTime',
    ],
  ],
  [
    'order book',
    {},
    [
      tap(/EXECUTED.*HARSHADRI/),
      'Avg. Price avgPrice Traded Value tradedValue Order Value orderValue',
      'Target Price profitPrice Order Value orderValue',
      'S/L Price slPrice Trigger Price slTrigPrice',
    ],
  ],
  [
    'SIPs',
    {},
    [[], 'SIP QTY. investedValue', 'NEXT SIP nextExecutionDate'],
    [
      tap(/ACTIVE.*ARUNVI/),
      'SIP Qty investedValue SIP Frequency frequencyName Current Value currentValue',
      'Buy Value investmentValue',
    ],
  ],
  [
    'withdrawal',
    { withdrawableAmt: { amt: '1', dispAmt: 'withdrawableAmt' }, availableAmt: { dispAmt: 'availableAmt' } },
    [[], 'Withdrawable withdrawableAmt Available availableAmt'],
  ],
  ['bank transfer', {}, [[], 'Bank Name bankName Beneficiary beneficiary Account No. bankAccount']],
  [
    'research',
    {},
    [[], 'Target : value', 'Return % : return', 'Entry Price entryPrice Stop Loss slPrice LTP ltp'],
    [
      tap(/ARUNVI/),
      'value (return) ',
      'Partial Gain/Loss partialGainLoss% Total Realized Gain/Loss totalGainLoss%',
      'Start Date startDate End Date endDate',
    ],
  ],
  ['option chain', {}, [tap(/^Strike Price/), 'OI oi OI Chg oiChg Vol volume']],
  ['ledger', {}, [[], 'Date Credit/Debit Balance', 'creditOrDebit balance']],
  ['statement', {}, [[], 'Date Qty Price', 'qty price']],
  [
    'tax',
    {
      ...{ totalIntradayPnL: '1', totalShortTermPnL: '-2', totalLongTermPnL: '3', totalPnL: '-4' },
      ...{ intradayPnL: '5', shortTermPnL: '-6', longTermPnL: '7', profitLoss: '-8' },
    },
    [
      [],
      'Intraday totalIntradayPercent% Short Term totalShortTermPercent% Long Term totalLongTermPercent%',
      'Total Tax Amount is totalTaxAmt Total Charges are totalCharges',
      'Intraday P&L ▲1 Intraday Tax totalIntradayTax',
      'Short Term P&L ▼-2 Short Term Tax totalShortTermTax',
      'Long Term P&L ▲3 Long Term Tax totalLongTermTax',
      'Total Tax totalTax Intraday P&L ▲5 Intraday Tax intradayTaxAmt',
      'Short Term P&L ▼-6 Short Term Tax shortTermTaxAmt Long Term P&L ▲7 Long Term Tax longTermTaxAmt',
    ],
    [
      tab('Derivative'),
      'Buy Value ▲totalBuyValue Sell Value ▼totalSellValue Total Value totalValue',
      'P&L ▼-4 Tax Rate totalTaxRate% Total Tax Amount totalTaxAmt',
      'P&L ▼-8 Tax taxAmt',
    ],
  ],
  [
    'realised',
    { realisedPnLIndicator: '+', netRealisedPnLIndicator: '-', realisedPnL: '1' },
    [[], '▲totalRealisedPnL Total Realised P&L totalCharges Total Charges ▼netRealisedPnL Net Realised P&L'],
    [
      tap(/^[A-Z]+ ?1$/),
      'Realised P&L ▲1 Buy Qty buyQty Buy Avg buyAvg Buy Value buyValue',
      'Sell Qty sellQty Sell Avg sellAvg Sell Value sellValue',
    ],
  ],
  [
    'unrealised',
    { unRealisedPnLIndicator: '-', unRealisedPnL: '1' },
    [
      [],
      'totalMarketValue Market Value totalInvestmentValue Investment Value ▼totalUnRealisedPnL Unrealised P&L',
    ],
    [
      tap(/^ARUNVI/),
      'Unrealised P&L ▲1 Open Qty openQty Avg. Price avgPrice Open Value openValue',
      'Prev. Price prevClose Market Value marketValue',
    ],
  ],
  [
    'holdings report',
    { totalPnLPercent: '-1', dayPnLChangePercent: '2', changePercent: '-3', unRealisedPnL: '4' },
    [
      [],
      "holdingsValue Holdings value totalPnL ▼(-1%) Day's P&L",
      'ARUNVI Total Qty Market Value totalQty marketValue',
    ],
    [
      tap(/^ARUNVI/),
      "ARUNVI Market Value marketValue Total QTY totalQty Day's P&L dayPnL ▲(2%) LTP ltp ▼change (-3%)",
      'Net QTY netQty Buy Avg buyAvg Invest Value investmentValue Unrealised P&L ▲4 Market Cap marketCap',
    ],
  ],
  [
    'portfolio report',
    { unRealisedPnLIndicator: '+', dayPnLIndicator: '-', dayPnLChPercent: '1', change: '-2' },
    [
      [],
      "marketValue Market Value purchaseValue Purchase Value ▲unRealisedPnL Unrealised P&L ▼dayPnL Day's P&L",
    ],
    [tap(/^Technology/), "Market Value marketValue Day's P&L dayPnL ▲(1%) LTP ltp ▼-2 (changePercent%)"],
  ],
];

/** In the broker's replies from now on, the members that this text mentions say their names. */
async function nameFigures(page: Page, path: string, given: Record<string, unknown>, read: string) {
  // The words of the expected text double as the list of members to rename. Labels get into the
  // set too, but matter only if the reply has a member of that name. Numbers and single letters
  // stay out, because a match starts with a letter and has at least two characters.
  const members = new Set(read.match(/\b[a-z]\w+/gi));
  await page.route(`**${path}`, async (route) => {
    const response = await route.fetch();
    // The reviver sees members at every depth, inner ones first. A given value wins, even over a
    // whole object, as with withdrawableAmt; next, a mentioned member becomes its own name.
    // Objects, arrays and null have typeof 'object', so they stay unless given. On holdings,
    // currentAmt becomes 'currentAmt' while dayPnL becomes '-2'.
    const json = JSON.parse(
      plainText(response.headers(), await response.text()),
      (member, value) => given[member] ?? (members.has(member) && typeof value !== 'object' ? member : value),
    );
    await route.fulfill({ json });
  });
}

/** All visible texts, in order. */
function textOf(page: Page): Promise<string> {
  return page.evaluate(() => {
    const texts: string[] = [];
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const { parentElement, textContent } = walker.currentNode;
      // Without options checkVisibility ignores opacity, so transparent text is still read; text
      // under aria-hidden is left out at any depth.
      if (!parentElement?.checkVisibility() || parentElement.closest('[aria-hidden="true"]')) continue;
      if (!textContent?.trim()) continue;
      const [red = 0, green = 0, blue = 0] =
        getComputedStyle(parentElement).color.match(/\d+/g)?.map(Number) ?? [];
      // For rgb(20, 150, 80) green leads the stronger of the others by 150 - 80 = 70, which is
      // over 30, so the text gets ▲. Greys, black and white have a lead of 0 and get no mark.
      const isGreen = green - Math.max(red, blue) > 30;
      const isRed = red - Math.max(green, blue) > 30;
      texts.push(`${isGreen ? '▲' : ''}${isRed ? '▼' : ''}${textContent.trim()}`);
    }
    return texts.join(' ').replace(/\s+/g, ' ');
  });
}

// Works through the table on one page. Within a row, a later view starts where the earlier one's
// taps ended, and an empty list of taps reads the screen as it opened.
test('each label stands by its own figure, in the colour of its sign', async ({ page, phone }) => {
  test.slow();
  await phone.enter();
  for (const [name, given, ...views] of SCREENS) {
    const way: Way = WAYS[name];
    // Set before the screen opens, since a reply fetched earlier would keep its real figures. The
    // views are searched for names as JSON, where a pattern inside a tap turns into {} and adds
    // none.
    await nameFigures(page, `${way.loads}`, given, JSON.stringify(views));
    await open(page, way);
    for (const [taps, ...reads] of views) {
      await walk(page, taps);
      // Polling allows for replies and drawing that take time. The match is one unbroken stretch
      // of text, so a swapped pair of figures fails; the name tells which row it was.
      for (const read of reads) await expect.poll(() => textOf(page), name).toContain(read);
    }
    await goHome(page, phone);
    // Takes this row's rewriting away so that its values cannot reach a later screen, once
    // handlers still at work have finished.
    await page.unrouteAll({ behavior: 'wait' });
  }
});

/** Each figure of the feed becomes its own number there: the day's high is 77, or 0.77 as a price. */
async function numberLiveFigures(page: Page) {
  // Matches the digits after a field number from 75 to 82, 93 or 94 and captures that number, so
  // |77=12345 becomes |77=00077.
  const figure = /(?<=\|(7[5-9]|8[0-2]|9[34])=)\d+/g;
  await page.routeWebSocket(/\/feed\//, (phone) => {
    const frames = new FrameCutter();
    // With a handler on the server's side, its messages no longer reach the page by themselves, so
    // the handler has to send them on. What the page sends still goes through untouched.
    phone.connectToServer().onMessage((bytes) => {
      for (const payload of frames.cut(bytes as Buffer)) {
        const text = strFromU8(unzlibSync(payload));
        // A record must stay as long as it says.
        const numbered = text.replace(figure, (value, number) => number.padStart(value.length, '0'));
        phone.send(Buffer.from(frameOf(numbered) ?? []));
      }
    });
  });
}

test('so does each on a quote, also those that the feed brings', async ({ page, phone }) => {
  const stats = [
    'Market Cap marketCap Beta beta EPS eps Book Value (BV) bookValue Div. Per Share dps',
    'Div. Yield divYield P/E pe Industry P/E industryPE Market Lot marketLot Price/Book Value priceBookValue',
  ];
  // Only sockets opened after this call are caught, so both rewritings are set before the phone
  // enters.
  await numberLiveFigures(page);
  await nameFigures(page, URL_PATHS.KEY_STATS, {}, stats.join());
  await phone.enter();
  await open(page, WAYS.quote);
  for (const read of [
    ...['ATP 0.80 Volume 79', 'Pr. Close 0.76 Open 0.75 Low 0.78 High 0.77', '52 weeks Low/ High 0.94 0.93'],
    ...stats,
  ])
    await expect.poll(() => textOf(page)).toContain(read);
  // Bid and ask are not among the renumbered figures, so their real values are compared instead: a
  // bid must lie below the ask.
  const [, bid, ask] = /Bid ([\d,.]+) .*? Ask ([\d,.]+) /.exec(await textOf(page)) ?? [];
  expect(removeComma(bid)).toBeLessThan(removeComma(ask));
  await walk(page, tab('Depth'));
  for (const read of ['Total Buy Qty ▲81', 'Total Sell Qty ▼82'])
    await expect.poll(() => textOf(page)).toContain(read);
});
