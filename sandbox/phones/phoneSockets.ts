import type { WebSocket } from 'ws';

/** The open WebSockets of phones in a browser, with their desk IDs. */
export class PhoneSockets {
  private readonly deskIDs = new Map<WebSocket, string>();

  add(deskID: string, socket: WebSocket): void {
    this.deskIDs.set(socket, deskID);
    socket.on('close', () => this.deskIDs.delete(socket));
  }

  /** Without a desk ID, all sockets. */
  of(deskID?: string): WebSocket[] {
    return [...this.deskIDs]
      .filter(([, desk]) => deskID === undefined || desk === deskID)
      .map(([socket]) => socket);
  }
}
