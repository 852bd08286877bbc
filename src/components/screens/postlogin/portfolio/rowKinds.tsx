import type { ComponentProps } from 'react';
import { SignedText } from '@/components/common/values/SignedText';
import type { ValueGrid } from '@/components/common/values/ValueGrid';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { SCREEN_ID } from '@/constants/screens';
import { KnownRows } from '@/services/api/KnownRows';
import { MISSING } from '@/utils/figures';
import { removeComma } from '@/utils/numbers';
import type { SeenRow } from '@/utils/seenRow';
import { symbolKey } from '@/utils/symbols';
import type { HoldingRecord, PortfolioRecord, PositionRecord } from './portfolioRecords';
import { holdingActions, positionActions, type RowActions } from './rowActions';

/** The differences between the portfolio's lists. */
export interface RowKind<Row> {
  known: KnownRows<Row>;
  /** What a card shows besides the figures that all have. */
  cardOf(row: Row): { detail: string; value?: string; product?: string };
  /** The sheet's figures. */
  cellsOf(row: Row): ComponentProps<typeof ValueGrid>['cells'];
  actionsOf(row: Row, on: SeenRow): RowActions;
  screenName: string;
  emptyTextKey: string;
}

/** An instrument can have positions with several product types. */
export const rowId = ({ symObj, productType }: PortfolioRecord) =>
  `${symbolKey(symObj.streamInfo) || symObj.symbolToken} ${productType}`;

const RULES = {
  idOf: rowId,
  nameOf: ({ symObj }: PortfolioRecord) => symObj.symbol,
  termsOf: ({ Qty, nrmlQty, mtfQty, orderAction }: PortfolioRecord) => [Qty, nrmlQty, mtfQty, orderAction],
};

const POSITION: Pick<RowKind<PositionRecord>, 'cardOf' | 'cellsOf' | 'actionsOf'> = {
  cardOf: ({ symObj, dispProductType }) => ({ detail: symObj.symDetails2, product: dispProductType }),
  cellsOf(row) {
    const isCarried = Boolean(removeComma(String(row.bodQty)));
    return [
      isCarried && { label: 'BOD Qty', value: row.bodQty },
      isCarried && { label: 'BOD Rate', value: row.bodRate },
      isCarried && { label: 'BOD Value', value: row.bodValue },
      { label: 'Buy Qty', value: row.buyQty },
      { label: 'Buy Avg', value: row.buyAvg },
      { label: 'Buy Value', value: row.buyValue },
      { label: 'Sell Qty', value: row.sellQty },
      { label: 'Sell Avg', value: row.sellAvg },
      { label: 'Sell Value', value: row.sellValue },
      { label: 'Market Value', value: row.marketValue },
      { label: 'Open Value', value: row.openValue },
    ];
  },
  actionsOf: positionActions,
};

/** A contract that was traded today may be in both lists of positions, with different figures. */
export const TODAYS_POSITION: RowKind<PositionRecord> = {
  ...POSITION,
  known: new KnownRows<PositionRecord>('position of today', RULES),
  screenName: SCREEN_ID.POSITION_TODAY,
  emptyTextKey: CONFIG_MESSAGES_KEY.EMPTY_PORT_TODAYS,
};

export const DERIVATIVE_POSITION: RowKind<PositionRecord> = {
  ...POSITION,
  known: new KnownRows<PositionRecord>('derivative position', RULES),
  screenName: SCREEN_ID.POSITION_DERIVATIVE,
  emptyTextKey: CONFIG_MESSAGES_KEY.EMPTY_PORT_DERIVATIVE,
};

export const HOLDING: RowKind<HoldingRecord> = {
  known: new KnownRows<HoldingRecord>('holding', RULES),
  cardOf: ({ marketValue }) => ({ detail: 'Curr Val. ', value: marketValue }),
  cellsOf: ({ marketValue, openValue, dayPnL }) => [
    { label: 'Market Value', value: marketValue },
    { label: 'Invest Value', value: openValue },
    { label: 'Day P&L', value: <SignedText value={dayPnL ?? MISSING} /> },
  ],
  actionsOf: holdingActions,
  screenName: SCREEN_ID.EQIUTY_HOLDINGS,
  emptyTextKey: CONFIG_MESSAGES_KEY.EMPTY_HOLDINGS,
};
