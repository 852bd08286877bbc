import TcpSocket from 'react-native-tcp-socket';

export interface SocketEvents {
  connect(): void;
  data(bytes: Uint8Array): void;
  error(): void;
  close(hadError: boolean): void;
}

export interface FeedSocket {
  readonly writable: boolean;
  write(bytes: Uint8Array, done?: (error?: Error) => void): void;
  destroy(): void;
}

/** After `connectTimeout` milliseconds the caller gives up on an address that doesn't answer. */
export type OpenSocket = (
  address: string,
  port: number,
  events: SocketEvents,
  connectTimeout: number,
) => FeedSocket;

export const openSocket: OpenSocket = (address, port, events, connectTimeout) => {
  const socket = new TcpSocket.Socket();
  // On Android, destroying a socket throws while it is still connecting.
  let abandoned = false;
  socket.on('connect', () => (abandoned ? socket.destroy() : events.connect()));
  socket.on('data', (bytes) => {
    if (typeof bytes !== 'string') events.data(bytes);
  });
  socket.on('error', events.error);
  socket.on('close', events.close);
  // Android connects on two threads; without a limit, two silent addresses would hold up all others.
  socket.connect({ host: address, port, connectTimeout });
  return {
    get writable() {
      return !socket.pending && !socket.destroyed;
    },
    write(bytes, done) {
      try {
        socket.write(bytes, undefined, done);
      } catch (error) {
        done?.(error instanceof Error ? error : new Error(String(error)));
      }
    },
    destroy() {
      if (socket.connecting && !socket.destroyed) abandoned = true;
      else socket.destroy();
    },
  };
};
