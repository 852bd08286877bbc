import { strFromU8 } from 'fflate';
import { STREAMING_TYPE } from '@/constants/codes';
import { formatTime } from '@/utils/dates';
import { type Codes, find, readNumber, readTag, readWhole, textOf } from './charCodes';
import {
  type DepthEntry,
  HIGHEST_TAG,
  known,
  nameFields,
  type RecordExtras,
  type StreamingData,
  TAG,
} from './recordFields';
import { recordKey } from './recordKey';

/** A quote of one of the two levels, the answer to a logon, or something that the app doesn't take. */
export type RecordType =
  typeof STREAMING_TYPE.LEVEL_1 | typeof STREAMING_TYPE.LEVEL_2 | typeof STREAMING_TYPE.LOGON | '';

export interface StreamingResponse {
  readonly streaming_type: RecordType;
  /** The symbol's key; empty where the record names no symbol. */
  readonly sym: string;
  getData(): StreamingData;
}

const LENGTH_DIGITS = 5;
const TYPE_OF_CODE = new Map<number, RecordType>([
  [209, STREAMING_TYPE.LEVEL_1],
  [128, STREAMING_TYPE.LEVEL_2],
  [102, STREAMING_TYPE.LOGON],
]);

const [BAR, EQUALS, DOLLAR, HYPHEN] = [124, 61, 36, 45];
const [ZERO, ONE, TWO] = [48, 49, 50];

/** Each record stands behind its length in five digits and is followed by one character. */
export function readRecords(inflated: Uint8Array): StreamingResponse[] {
  const codes = charCodes(inflated.subarray(1));
  const records: StreamingResponse[] = [];
  let at = 0;
  while (at < codes.length) {
    const start = at + LENGTH_DIGITS;
    const length = readWhole(codes, at, Math.min(start, codes.length));
    if (!(length >= 0)) break;
    records.push(readRecord(codes, start, Math.min(start + length, codes.length)));
    at = start + length + 1;
  }
  return records;
}

/** Lengths count characters, so text beyond ASCII is decoded first. */
function charCodes(bytes: Uint8Array): Codes {
  let all = 0;
  for (let at = 0; at < bytes.length; at++) all |= bytes[at] as number;
  if (all < 128) return bytes;
  const text = strFromU8(bytes);
  return Uint16Array.from({ length: text.length }, (_, at) => text.charCodeAt(at));
}

/** The numbers of the record at hand, by tag. */
const values = new Float64Array(HIGHEST_TAG + 1);

function readRecord(codes: Codes, start: number, end: number): StreamingResponse {
  values.fill(Number.NaN);
  const extras: RecordExtras = {
    LOWER_CIRCUIT: undefined,
    UPPER_CIRCUIT: undefined,
    LAST_TRADE_TIME: undefined,
    LAST_UPDATE_TIME: undefined,
    BEST_FIVE_BUY: undefined,
    BEST_FIVE_SELL: undefined,
  };
  let type: RecordType = '';
  let itemEnd: number;
  for (let at = start; at < end; at = itemEnd + 1) {
    itemEnd = find(codes, BAR, at, end);
    // Whatever begins with "12" is a depth group, also an item of tag 120.
    if (codes[at] === ONE && codes[at + 1] === TWO) {
      if (type === STREAMING_TYPE.LEVEL_2) addDepth(extras, codes, at, itemEnd);
      continue;
    }
    const tagEnd = find(codes, EQUALS, at, itemEnd);
    if (tagEnd === itemEnd) continue;
    const tag = readTag(codes, at, tagEnd);
    const from = tagEnd + 1;
    if (tag === TAG.MESSAGE_CODE) {
      type = TYPE_OF_CODE.get(readNumber(codes, from, itemEnd)) ?? type;
      if (type === STREAMING_TYPE.LEVEL_2) {
        extras.BEST_FIVE_BUY = [];
        extras.BEST_FIVE_SELL = [];
      }
    } else if (tag === TAG.LAST_TRADE_TIME) extras.LAST_TRADE_TIME = readTime(codes, from, itemEnd);
    else if (tag === TAG.LAST_UPDATE_TIME) extras.LAST_UPDATE_TIME = readTime(codes, from, itemEnd);
    else if (tag === TAG.UPPER_LOWER_CIRCUIT) readCircuit(extras, codes, from, itemEnd);
    else if (tag >= 0 && tag <= HIGHEST_TAG) values[tag] = readNumber(codes, from, itemEnd);
  }
  const divisor = values[TAG.DIVIDE] || 1;
  if (type === STREAMING_TYPE.LEVEL_2) finishDepth(extras, divisor);
  const data = nameFields(values, divisor, extras);
  return {
    streaming_type: type,
    sym: recordKey(data.SEGMENT_ID, data.SECURITY_CODE),
    getData: () => data,
  };
}

function addDepth(extras: RecordExtras, codes: Codes, start: number, end: number): void {
  const side = values[TAG.BUY_SELL_FLAG];
  if (side !== 1 && side !== 2) return;
  const entry: DepthEntry = { QUANTITY: 0, PRICE: 0, NO_OF_ORDERS: 0 };
  let itemEnd: number;
  for (let at = start; at < end; at = itemEnd + 1) {
    itemEnd = find(codes, DOLLAR, at, end);
    const tagEnd = find(codes, EQUALS, at, itemEnd);
    const tag = readTag(codes, at, tagEnd);
    const value = readWhole(codes, tagEnd + 1, itemEnd) || 0;
    if (tag === TAG.QUANTITY) entry.QUANTITY = value;
    else if (tag === TAG.PRICE) entry.PRICE = value;
    else if (tag === TAG.NO_OF_ORDERS) entry.NO_OF_ORDERS = value;
  }
  (side === 1 ? extras.BEST_FIVE_BUY : extras.BEST_FIVE_SELL)?.push(entry);
}

/** The best offers also stand for the record's own buy and sell price. */
function finishDepth({ BEST_FIVE_BUY = [], BEST_FIVE_SELL = [] }: RecordExtras, divisor: number): void {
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

/** Both limits stand in one text, with a hyphen between, and are prices already. */
function readCircuit(extras: RecordExtras, codes: Codes, start: number, end: number): void {
  const hyphen = find(codes, HYPHEN, start, end);
  extras.LOWER_CIRCUIT = known(readNumber(codes, start, hyphen));
  extras.UPPER_CIRCUIT = known(readNumber(codes, hyphen + 1, end));
}

const MOST_TIMES = 10_000;
const timeTexts = new Map<number, string>();

/** Many records share a second, so its display text is made once. */
function readTime(codes: Codes, start: number, end: number): string {
  let digits = 0;
  for (let at = start; at < end; at++) {
    const digit = (codes[at] as number) - ZERO;
    if (digit >= 0 && digit <= 9) digits = digits * 10 + digit;
  }
  const made = timeTexts.get(digits);
  if (made) return made;
  const text = formatTime(textOf(codes, start, end));
  if (timeTexts.size >= MOST_TIMES) timeTexts.clear();
  timeTexts.set(digits, text);
  return text;
}
