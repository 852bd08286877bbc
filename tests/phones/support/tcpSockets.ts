import { connect, type Socket } from 'node:net';
import { afterEach } from '@jest/globals';
import { DeviceEventEmitter } from 'react-native';

/** The phone's sockets that are connecting or open. */
export const openSockets = new Map<number, Socket>();

afterEach(() => {
  for (const socket of openSockets.values()) socket.destroy();
  openSockets.clear();
});

// Read now, because it is imported on first use, and a socket may still send an event after its test file has ended.
const emitter = DeviceEventEmitter;
const tell = (event: string, id: number, details: object = {}) => emitter.emit(event, { id, ...details });

function close(id: number): void {
  const socket = openSockets.get(id);
  if (!socket) return;
  if (socket.connecting) throw new Error(`No socket with id ${id}`);
  openSockets.delete(id);
  socket.destroy();
  queueMicrotask(() => tell('close', id));
}

/** The native half of react-native-tcp-socket, over real TCP. */
export const TcpSockets = {
  connect(id: number, host: string, port: number): void {
    const socket = connect({ host, port, family: 4, allowHalfOpen: true });
    openSockets.set(id, socket);
    socket.on('connect', () =>
      tell('connect', id, { connection: { remoteAddress: host, remotePort: port } }),
    );
    socket.on('data', (bytes) => tell('data', id, { data: bytes.toString('base64') }));
    // Node.js reports a reset that waits behind unread data as an orderly end. A write tells the two apart:
    // after a reset it fails, as an error of the connection. The feed ignores this character.
    socket.on('end', () => socket.write('0', (error) => error || tell('end', id)));
    socket.on('error', ({ message }) => tell('error', id, { error: message }));
  },
  write(id: number, data: string, msgId: number): void {
    openSockets
      .get(id)
      ?.write(data, 'base64', (error) => tell('written', id, { msgId, err: error?.message }));
  },
  end: close,
  destroy: close,
  addListener() {},
  removeListeners() {},
};
