/*
 * Shows a row for each symbol and keeps it up to date through the app's own socket and streaming
 * manager. An arriving record is only stored on its row, and the row is marked as changed; the
 * next frame writes the marked rows. Several records for a row within one frame therefore cost one
 * write, of the newest.
 */
import { openSocket } from '@/platform/tcpSocket';
import { StreamingManager } from '@/services/streaming/manager';
import type { StreamingResponse } from '@/services/streaming/records';
import { inrFormat } from '@/utils/numbers';
import { type StreamInfo, symbolKey } from '@/utils/symbols';

/** The least that a page can do with live prices: no framework, each changed row written once a frame. */

const FLASH_TIME = 500;

interface PlainRow {
  price: HTMLElement;
  change: HTMLElement;
  /**
   * `newest` is the last record received and `ltp` the price last written. They differ until the
   * next frame, and comparing them gives the direction of the flash.
   */
  newest?: StreamingResponse;
  ltp?: number;
  flash?: ReturnType<typeof setTimeout>;
}

export function showPrices(
  symbols: StreamInfo[],
  user: { userName: string; password: string },
  port: number,
) {
  const rows = new Map(symbols.map((symbol) => [symbolKey(symbol), plainRow(symbol)]));
  const changed = new Set<PlainRow>();
  const collect = (record: StreamingResponse) => {
    const row = rows.get(record.sym);
    // Tells the manager that no row here uses the record.
    if (!row) return false;
    row.newest = record;
    // Only the first change since the last paint asks for a frame. `paint` has to empty the set,
    // or no further frame would ever be asked for.
    if (changed.size === 0) requestAnimationFrame(paint);
    changed.add(row);
    return true;
  };
  const paint = () => {
    for (const row of changed) write(row);
    changed.clear();
  };
  const keep = () => {};
  const manager = new StreamingManager(openSocket, {
    collect,
    forget: keep,
    forgetDepth: keep,
    forgetAll: keep,
    distrust: keep,
  });
  manager.setLogonSource({ user: async () => user });
  manager.subscribeLevel1Syms(
    {},
    symbols.map((streamInfo) => ({ streamInfo })),
  );
  manager.start('localhost', port);
}

function plainRow({ token }: StreamInfo): PlainRow {
  const row = document.body.appendChild(document.createElement('div'));
  row.className = 'row';
  row.append(token);
  const live = row.appendChild(document.createElement('div'));
  return {
    price: live.appendChild(document.createElement('div')),
    change: live.appendChild(document.createElement('div')),
  };
}

function write(row: PlainRow): void {
  const { LAST_TRADE_PRICE = 0, CHANGE = 0, CHANGE_PERCENTAGE = 0 } = row.newest?.getData() ?? {};
  row.price.textContent = inrFormat(LAST_TRADE_PRICE);
  // The sign stands only before the change: -1.5 and -0.3 give "-1.50 (0.30%)".
  row.change.textContent = `${CHANGE.toFixed(2)} (${Math.abs(CHANGE_PERCENTAGE).toFixed(2)}%)`;
  row.change.className = CHANGE > 0 ? 'green' : 'red';
  // The first price of a row has nothing to compare with and doesn't flash.
  if (row.ltp !== undefined && row.ltp !== LAST_TRADE_PRICE) {
    row.price.className = LAST_TRADE_PRICE > row.ltp ? 'up' : 'down';
    // Without this, the timer of an earlier flash would cut the new one short: after changes at 0
    // and 300 ms the colour stays until 800.
    clearTimeout(row.flash);
    row.flash = setTimeout(() => {
      row.price.className = '';
    }, FLASH_TIME);
  }
  row.ltp = LAST_TRADE_PRICE;
}
