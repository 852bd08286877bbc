import { strFromU8 } from 'fflate';
import { STREAMING_TYPE } from '@/constants/codes';
import { formatTime } from '@/utils/dates';
import { type Codes, LENGTH_DIGITS, readLength } from './charCodes';
import { ItemReader } from './ItemReader';
import { FrameTooLarge } from './inflate';
import { type DepthEntry, nameFields, type RecordExtras, type StreamingData, TAG } from './recordFields';
import { recordSymbol } from './recordSymbol';

/** A quote of one of the two levels, or the answer to a logon. Empty for records that the app doesn't use. */
type RecordType =
  typeof STREAMING_TYPE.LEVEL_1 | typeof STREAMING_TYPE.LEVEL_2 | typeof STREAMING_TYPE.LOGON | '';

export interface StreamingResponse {
  readonly streaming_type: RecordType;
  /** The symbol's key. Empty if the record names no symbol. */
  readonly sym: string;
  getData(): StreamingData;
}

// Constants of their own, because they are read for every item.
const { MESSAGE_CODE, LAST_TRADE_TIME, LAST_UPDATE_TIME, UPPER_LOWER_CIRCUIT } = TAG;
const { LEVEL_1, LEVEL_2, LOGON } = STREAMING_TYPE;

/** Of one frame. */
const MOST_RECORDS = 1_000;
const MOST_DEPTH = 100;

const TYPE_OF_CODE = new Map<number | undefined, RecordType>([
  [209, LEVEL_1],
  [128, LEVEL_2],
  [102, LOGON],
]);

const [ONE, TWO, DOLLAR, HYPHEN] = [49, 50, 36, 45];

/** Each record follows its length in five digits, and one character follows the record. Throws if there are too many. */
export function readRecords(inflated: Uint8Array): StreamingResponse[] {
  const text = inflated.subarray(1);
  const codes = isAscii(inflated) ? text : charCodes(text);
  const reader = new ItemReader(codes);
  const records: StreamingResponse[] = [];
  let at = 0;
  while (true) {
    const start = at + LENGTH_DIGITS;
    const length = readLength(codes, at);
    if (length === undefined) return records;
    if (records.length === MOST_RECORDS) throw new FrameTooLarge();
    reader.open(start, Math.min(start + length, codes.length));
    records.push(readRecord(reader));
    at = start + length + 1;
  }
}

/** Looks at four bytes at a time, so they must begin where their buffer does. */
function isAscii(bytes: Uint8Array): boolean {
  const words = new Int32Array(bytes.buffer, bytes.byteOffset, bytes.length >> 2);
  const { length } = words;
  let all = 0;
  for (let at = 0; at < length; at++) all |= words[at] as number;
  for (let at = 4 * length; at < bytes.length; at++) all |= bytes[at] as number;
  return (all & 0x80808080) === 0;
}

/** Lengths count characters, so text beyond ASCII is decoded first. */
function charCodes(bytes: Uint8Array): Codes {
  const text = strFromU8(bytes);
  return Uint16Array.from({ length: text.length }, (_, at) => text.charCodeAt(at));
}

const KNOWN_TAGS = Object.values(TAG);

/** The numbers of the current record, by tag. Reused for all records. */
const values: (number | undefined)[] = Array.from({ length: Math.max(...KNOWN_TAGS) + 1 }, () => undefined);

function readRecord(reader: ItemReader): StreamingResponse {
  for (const tag of KNOWN_TAGS) values[tag] = undefined;
  const extras: RecordExtras = {
    LOWER_CIRCUIT: undefined,
    UPPER_CIRCUIT: undefined,
    LAST_TRADE_TIME: undefined,
    LAST_UPDATE_TIME: undefined,
    BEST_FIVE_BUY: undefined,
    BEST_FIVE_SELL: undefined,
  };
  let type: RecordType = '';
  for (; reader.hasItem(); reader.nextItem()) {
    // The feed's rule: an item that begins with "12" is a depth group, even one of tag 120.
    if (reader.startsWith(ONE, TWO)) {
      if (type === LEVEL_2) addDepth(extras, reader);
      continue;
    }
    const tag = reader.tag();
    if (tag === LAST_TRADE_TIME) extras.LAST_TRADE_TIME = readTime(reader);
    else if (tag === LAST_UPDATE_TIME) extras.LAST_UPDATE_TIME = readTime(reader);
    else if (tag === UPPER_LOWER_CIRCUIT) readCircuit(extras, reader);
    else if (tag > 0 && tag < values.length) values[tag] = reader.number();
    if (tag === MESSAGE_CODE) {
      const named = TYPE_OF_CODE.get(values[tag]);
      type = named ?? type;
      if (named === LEVEL_2) {
        extras.BEST_FIVE_BUY = [];
        extras.BEST_FIVE_SELL = [];
      }
    }
  }
  const symbol = recordSymbol(values[TAG.SEGMENT_ID], values[TAG.SECURITY_CODE]);
  symbol.divisor = values[TAG.DIVIDE] || symbol.divisor;
  if (type === LEVEL_2) finishDepth(extras, symbol.divisor);
  else if (type === LOGON) {
    extras.LOWER_CIRCUIT = undefined;
    extras.UPPER_CIRCUIT = undefined;
  }
  const data = nameFields(values, extras, symbol.divisor);
  return {
    streaming_type: type,
    sym: symbol.key,
    getData: () => data,
  };
}

function addDepth(extras: RecordExtras, reader: ItemReader): void {
  const side = values[TAG.BUY_SELL_FLAG];
  const offers = side === 1 ? extras.BEST_FIVE_BUY : side === 2 ? extras.BEST_FIVE_SELL : undefined;
  if (!offers || offers.length >= MOST_DEPTH) return;
  const entry: DepthEntry = { QUANTITY: 0, PRICE: 0, NO_OF_ORDERS: 0 };
  do {
    const tag = reader.tag();
    const value = Math.trunc(reader.number() ?? 0);
    if (tag === TAG.QUANTITY) entry.QUANTITY = value;
    else if (tag === TAG.PRICE) entry.PRICE = value;
    else if (tag === TAG.NO_OF_ORDERS) entry.NO_OF_ORDERS = value;
  } while (reader.nextPart(DOLLAR));
  offers.push(entry);
}

/** The record's buy and sell price are those of the best offers. Without a divisor, the offers have no price. */
function finishDepth(extras: RecordExtras, divisor: number | undefined): void {
  const { BEST_FIVE_BUY = [], BEST_FIVE_SELL = [] } = extras;
  if (!divisor) {
    extras.BEST_FIVE_BUY = undefined;
    extras.BEST_FIVE_SELL = undefined;
    return;
  }
  const [buy] = BEST_FIVE_BUY;
  if (buy) {
    values[TAG.BUY_PRICE] = buy.PRICE;
    values[TAG.BUY_QTY] = buy.QUANTITY;
  }
  const [sell] = BEST_FIVE_SELL;
  if (sell) {
    values[TAG.SELL_PRICE] = sell.PRICE;
    values[TAG.SELL_QTY] = sell.QUANTITY;
  }
  for (const entry of BEST_FIVE_BUY) entry.PRICE /= divisor;
  for (const entry of BEST_FIVE_SELL) entry.PRICE /= divisor;
}

/** Both limits are in one text, with a hyphen between them, and needn't be divided. */
function readCircuit(extras: RecordExtras, reader: ItemReader): void {
  extras.LOWER_CIRCUIT = reader.number();
  reader.nextPart(HYPHEN);
  extras.UPPER_CIRCUIT = reader.number();
}

const MOST_TIMES = 10_000;
const timeTexts = new Map<number, string>();
let last = { digits: 0, text: '' };

/** Cached, because many records have the same second, and most that of the record before. */
function readTime(reader: ItemReader): string {
  const digits = reader.digits();
  if (digits !== last.digits) {
    const text = timeTexts.get(digits) ?? formatTime(reader.text());
    if (timeTexts.size >= MOST_TIMES) timeTexts.clear();
    timeTexts.set(digits, text);
    last = { digits, text };
  }
  return last.text;
}
