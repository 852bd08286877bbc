/** One level of the order book. */
export interface DepthEntry {
  QUANTITY: number;
  PRICE: number;
  NO_OF_ORDERS: number;
}

/** The fields of a record that aren't plain numbers. */
export interface RecordExtras {
  LOWER_CIRCUIT: number | undefined;
  UPPER_CIRCUIT: number | undefined;
  /** Display texts. */
  LAST_TRADE_TIME: string | undefined;
  LAST_UPDATE_TIME: string | undefined;
  /** Level 2 only, the best offer first. */
  BEST_FIVE_BUY: DepthEntry[] | undefined;
  BEST_FIVE_SELL: DepthEntry[] | undefined;
}

/** The fields of a record. A missing or unreadable one is undefined. */
export type StreamingData = ReturnType<typeof nameFields>;

export const TAG = {
  SEGMENT_ID: 1,
  BUY_QTY: 2,
  BUY_PRICE: 3,
  SELL_QTY: 5,
  SELL_PRICE: 6,
  SECURITY_CODE: 7,
  LAST_TRADE_PRICE: 8,
  LAST_TRADE_QUANTITY: 9,
  /** The side of the depth groups that follow: 1 buy, 2 sell. */
  BUY_SELL_FLAG: 11,
  QUANTITY: 12,
  PRICE: 14,
  NO_OF_ORDERS: 37,
  MARKET_TYPE: 38,
  CHANGE_PERCENTAGE: 54,
  MESSAGE_CODE: 64,
  LOGON_STATUS: 70,
  LAST_TRADE_TIME: 73,
  LAST_UPDATE_TIME: 74,
  OPEN_PRICE: 75,
  CLOSE_PRICE: 76,
  HIGH_PRICE: 77,
  LOW_PRICE: 78,
  VOLUME: 79,
  AVERAGE_TRADED_PRICE: 80,
  TOTAL_BUY_QTY: 81,
  TOTAL_SELL_QTY: 82,
  OPEN_INTEREST: 88,
  LIFE_TIME_HIGH: 93,
  LIFE_TIME_LOW: 94,
  DAYS_TO_EXPIRE: 97,
  UPPER_LOWER_CIRCUIT: 380,
  CHANGE: 393,
  /** Prices are sent as integers, to be divided by this. */
  DIVIDE: 399,
} as const;

/** `values` holds the numbers by tag. Without a divisor there are no prices: better none than a wrong one. */
export function nameFields(
  values: readonly (number | undefined)[],
  extras: RecordExtras,
  divisor: number | undefined,
) {
  return {
    SEGMENT_ID: values[TAG.SEGMENT_ID],
    SECURITY_CODE: values[TAG.SECURITY_CODE],
    BUY_QTY: values[TAG.BUY_QTY],
    SELL_QTY: values[TAG.SELL_QTY],
    BUY_PRICE: price(values[TAG.BUY_PRICE], divisor),
    SELL_PRICE: price(values[TAG.SELL_PRICE], divisor),
    LAST_TRADE_PRICE: price(values[TAG.LAST_TRADE_PRICE], divisor),
    LAST_TRADE_QUANTITY: values[TAG.LAST_TRADE_QUANTITY],
    OPEN_INTEREST: values[TAG.OPEN_INTEREST],
    CHANGE: values[TAG.CHANGE],
    CHANGE_PERCENTAGE: values[TAG.CHANGE_PERCENTAGE],
    OPEN_PRICE: price(values[TAG.OPEN_PRICE], divisor),
    HIGH_PRICE: price(values[TAG.HIGH_PRICE], divisor),
    LOW_PRICE: price(values[TAG.LOW_PRICE], divisor),
    CLOSE_PRICE: price(values[TAG.CLOSE_PRICE], divisor),
    AVERAGE_TRADED_PRICE: price(values[TAG.AVERAGE_TRADED_PRICE], divisor),
    VOLUME: values[TAG.VOLUME],
    TOTAL_BUY_QTY: values[TAG.TOTAL_BUY_QTY],
    TOTAL_SELL_QTY: values[TAG.TOTAL_SELL_QTY],
    LIFE_TIME_HIGH: price(values[TAG.LIFE_TIME_HIGH], divisor),
    LIFE_TIME_LOW: price(values[TAG.LIFE_TIME_LOW], divisor),
    MARKET_TYPE: values[TAG.MARKET_TYPE],
    LOGON_STATUS: values[TAG.LOGON_STATUS],
    DAYS_TO_EXPIRE: values[TAG.DAYS_TO_EXPIRE],
    LOWER_CIRCUIT: extras.LOWER_CIRCUIT,
    UPPER_CIRCUIT: extras.UPPER_CIRCUIT,
    LAST_TRADE_TIME: extras.LAST_TRADE_TIME,
    LAST_UPDATE_TIME: extras.LAST_UPDATE_TIME,
    BEST_FIVE_BUY: extras.BEST_FIVE_BUY,
    BEST_FIVE_SELL: extras.BEST_FIVE_SELL,
  };
}

function price(value: number | undefined, divisor: number | undefined): number | undefined {
  return value === undefined || divisor === undefined ? undefined : value / divisor;
}
