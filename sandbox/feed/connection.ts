import type { Socket } from 'node:net';
import type { WebSocket } from 'ws';

/** A TCP or WebSocket connection. Writing after its end does nothing. */
export interface FeedConnection {
  write(bytes: Uint8Array): void;
  /** Closes the connection normally. */
  end(): void;
  /** Breaks the connection, which is an error for the client. */
  abort(): void;
  onData(listener: (bytes: Uint8Array) => void): void;
  onClose(listener: () => void): void;
}

export function overTcp(socket: Socket): FeedConnection {
  socket.setNoDelay(true);
  // A client that disappears isn't an error. The close event follows.
  socket.on('error', () => undefined);
  return {
    write: (bytes) => {
      if (socket.writable) socket.write(bytes);
    },
    end: () => socket.end(),
    abort: () => socket.resetAndDestroy(),
    onData: (listener) => socket.on('data', listener),
    onClose: (listener) => socket.on('close', listener),
  };
}

export function overWebSocket(socket: WebSocket): FeedConnection {
  socket.on('error', () => undefined);
  return {
    write: (bytes) => {
      if (socket.readyState === socket.OPEN) socket.send(bytes);
    },
    end: () => socket.close(),
    abort: () => socket.terminate(),
    onData: (listener) =>
      socket.on('message', (data) => {
        if (Buffer.isBuffer(data)) listener(data);
      }),
    onClose: (listener) => socket.on('close', listener),
  };
}

/** Sends the bytes in random pieces, as a real network may split them. */
export function writeInPieces(connection: FeedConnection, random: () => number): (bytes: Uint8Array) => void {
  let waiting: Uint8Array[] = [];
  let rest = Buffer.alloc(0);
  const writePiece = () => {
    if (rest.length === 0) {
      rest = Buffer.concat(waiting);
      waiting = [];
    }
    const length = random() < 0.5 ? rest.length : 1 + Math.floor(rest.length * random() ** 3);
    connection.write(rest.subarray(0, length));
    rest = rest.subarray(length);
    if (rest.length + waiting.length > 0) setImmediate(writePiece);
  };
  return (bytes) => {
    if (rest.length + waiting.length === 0) setImmediate(writePiece);
    waiting.push(bytes);
  };
}
