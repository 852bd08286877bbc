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

export type OpenSocket = (address: string, port: number, events: SocketEvents) => FeedSocket;

export const openSocket: OpenSocket = (address, port, events) => {
  const socket = new TcpSocket.Socket();
  socket.on('connect', events.connect);
  socket.on('data', (bytes) => {
    if (typeof bytes !== 'string') events.data(bytes);
  });
  socket.on('error', events.error);
  socket.on('close', events.close);
  socket.connect({ host: address, port });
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
    destroy: () => void socket.destroy(),
  };
};
