import type { WebSocket } from 'ws';

/** The open WebSockets of the phones shown in browsers, each with its window's desk ID. */
export class Lines {
  private readonly deskIDs = new Map<WebSocket, string>();

  add(deskID: string, line: WebSocket): void {
    this.deskIDs.set(line, deskID);
    line.on('close', () => this.deskIDs.delete(line));
  }

  /** Without a desk ID: all of them. */
  of(deskID?: string): WebSocket[] {
    return [...this.deskIDs]
      .filter(([, desk]) => deskID === undefined || desk === deskID)
      .map(([line]) => line);
  }
}
