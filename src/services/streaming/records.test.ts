/*
 * Feeds hand-written records through `readRecords` and compares the decoded fields. `payload`
 * frames the records as the reader expects them, and `read` flattens a single record into its
 * type, symbol key and data. The tests share the symbol cache of the module, so a divisor learnt
 * for a segment and token outlasts the test that sent it.
 */
import { strToU8 } from 'fflate';
import { expect, test } from 'vitest';
import { readRecords } from './records';

/**
 * The leading newline is the one byte that `readRecords` drops, and the newline between records is
 * the character it steps over. With its padded length, `64=777` becomes `0000664=777`.
 */
const payload = (...records: string[]) =>
  strToU8(`\n${records.map((record) => String(record.length).padStart(5, '0') + record).join('\n')}`);

function read(record: string) {
  const [only] = readRecords(payload(record));
  if (!only) throw new Error('There is no record');
  return { type: only.streaming_type, sym: only.sym, ...only.getData() };
}

/**
 * Tag 11 sets the side for the groups after it, 1 for buy and 2 for sell. The first group of a
 * side also gives the record's price and quantity for that side: 950 / 100 = 9.5 to buy, 955 / 100
 * = 9.55 to sell.
 */
const DEPTH = '64=128|1=1|7=22|399=100|11=1|12=100$14=950$37=3|12=50$14=945$37=1|11=2|12=70$14=955$37=2';

// Rows without tags 1 and 7 name no symbol, so the divisor they carry isn't remembered for other
// rows.
test.each([
  ['64=209|1=1|7=22', { type: 'quote', sym: '{"mktSegId":"1","token":"22"}', LAST_TRADE_PRICE: undefined }],
  ['64=102|70=0|97=30|', { type: 'logon', LOGON_STATUS: 0, DAYS_TO_EXPIRE: 30 }],
  ['64=102|380=1-2', { LOWER_CIRCUIT: undefined, UPPER_CIRCUIT: undefined }],
  ['64=128|399=1|11=1|12=1$14=2|64=777', { type: 'quote2', BEST_FIVE_BUY: [{ PRICE: 2 }] }],
  ['64=777|1=1|7=22', { type: '' }],
  ['1=1|7=22', { type: '' }],
  // Prices are divided, wherever the divisor stands; changes and quantities are not.
  [
    '64=209|8=12345|79=5000|393=-3.5|54=-1.2|399=100',
    { LAST_TRADE_PRICE: 123.45, VOLUME: 5000, CHANGE: -3.5 },
  ],
  ['64=209|399=100|8=12345|76=0', { LAST_TRADE_PRICE: 123.45, CLOSE_PRICE: 0 }],
  ['64=209|380=1234.5-1508.8|399=100', { LOWER_CIRCUIT: 1234.5, UPPER_CIRCUIT: 1508.8 }],
  ['64=209|380=1234.5|5=7', { LOWER_CIRCUIT: 1234.5, UPPER_CIRCUIT: undefined, SELL_QTY: 7 }],
  ['64=209|73=2024-03-11 090000|74=2024-02-29 235959', { LAST_TRADE_TIME: '11th Mar 2024, 09:00:00 AM' }],
  // What can't be read costs only itself.
  [
    '64=209|399=1|8=5=6|9|=|x=1|08=7|9999=1|2=abc|5=7 lots',
    { LAST_TRADE_PRICE: 5, BUY_QTY: undefined, SELL_QTY: 7 },
  ],
  [
    DEPTH,
    {
      type: 'quote2',
      BEST_FIVE_BUY: [
        { QUANTITY: 100, PRICE: 9.5, NO_OF_ORDERS: 3 },
        { QUANTITY: 50, PRICE: 9.45, NO_OF_ORDERS: 1 },
      ],
      BEST_FIVE_SELL: [{ QUANTITY: 70, PRICE: 9.55, NO_OF_ORDERS: 2 }],
      BUY_PRICE: 9.5,
      BUY_QTY: 100,
      SELL_PRICE: 9.55,
      SELL_QTY: 70,
    },
  ],
  // Depth belongs to a side, and to records of level 2 alone.
  ['64=128|399=1|12=1$14=2|11=3|12=1$14=2|3=7', { BEST_FIVE_BUY: [], BEST_FIVE_SELL: [], BUY_PRICE: 7 }],
  ['12=1$14=2|64=209|11=1|12=1$14=2', { BEST_FIVE_BUY: undefined, BEST_FIVE_SELL: undefined }],
  ['64=128|399=1|11=1|120=7', { BEST_FIVE_BUY: [{ QUANTITY: 0, PRICE: 0, NO_OF_ORDERS: 0 }] }],
])('%s', (record, expected) => {
  // Fields that a row leaves out aren't compared, but one listed as undefined has to be undefined.
  expect(read(record)).toMatchObject(expected);
});

test("a record without its divisor takes the symbol's last one, and has no prices if there was none", () => {
  const prices = (items: string) => {
    const { LAST_TRADE_PRICE, BUY_PRICE, BEST_FIVE_BUY, VOLUME } = read(`64=128|1=1|${items}`);
    return [LAST_TRADE_PRICE, BUY_PRICE, BEST_FIVE_BUY?.[0]?.PRICE, VOLUME];
  };
  const items = '8=164300|11=1|12=1$14=164200|79=5';
  // The order of these calls matters: token 4001 starts without a divisor, the second record
  // teaches it 100, and the third relies on that. Token 4002 shows that a divisor belongs to one
  // symbol.
  expect(prices(`7=4001|${items}`)).toEqual([undefined, undefined, undefined, 5]);
  expect(prices(`7=4001|399=100|${items}`)).toEqual([1643, 1642, 1642, 5]);
  expect(prices(`7=4001|${items}`)).toEqual([1643, 1642, 1642, 5]);
  expect(prices(`7=4002|${items}`)).toEqual([undefined, undefined, undefined, 5]);
});

test('numbers are those that the text names, however they are written', () => {
  const texts = [
    '0',
    '-0.05',
    '.5',
    '7.',
    '1e3',
    ' 12',
    '+4',
    '123456789012',
    '0.1234567891234',
    '1234567.89',
  ];
  for (let value = 0.01; value < 1e9; value *= 1.37) texts.push(value.toFixed(2), String(-value));
  // Tag 393 is a change, which no divisor touches, so the parsed number can be seen as it is.
  for (const text of texts) expect(read(`64=209|393=${text}`).CHANGE).toBe(Number.parseFloat(text));
});

test('lengths count characters, not bytes', () => {
  // The rupee sign and each Devanagari character take three bytes in UTF-8 but count as one here.
  // Taken as bytes, the first length would end inside that text, before `7=1`.
  const records = readRecords(payload('64=209|999=₹ नमस्ते|7=1|1=1', '64=128|7=2|1=1'));
  expect(records.map((record) => record.getData().SECURITY_CODE)).toEqual([1, 2]);
});

test('a record length that is no number ends the payload', () => {
  // After the first record and the newline, the next five characters are `x0000`, which is no
  // length, so the second record is never reached.
  const bytes = strToU8(`${'\n'}00006${'64=209'}${'\n'}x${'00006'}64=209`);
  expect(readRecords(bytes)).toHaveLength(1);
  expect(readRecords(strToU8('\n'))).toEqual([]);
  expect(readRecords(strToU8('\n0006x64=209'))).toEqual([]);
});

test('an item of very many parts is read once, not once for each part', () => {
  // The machine may be busy with other things.
  const start = process.cpuUsage();
  expect(read(`64=128|399=1|11=1|12=5${'$'.repeat(90_000)}|8=7`)).toMatchObject({
    BUY_QTY: 5,
    LAST_TRADE_PRICE: 7,
  });
  // `cpuUsage` counts microseconds, so the limit is two seconds of the process's own time.
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(2000);
});
