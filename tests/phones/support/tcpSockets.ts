import { connect, type Socket } from 'node:net';
import { afterEach } from '@jest/globals';
import { DeviceEventEmitter } from 'react-native';

/** The phone's lines that are connecting or open. */
export const openLines = new Map<number, Socket>();

afterEach(() => {
  for (const line of openLines.values()) line.destroy();
  openLines.clear();
});

// Taken now: it is imported on first use, and a line may still report when its test file is over.
const emitter = DeviceEventEmitter;
const tell = (event: string, id: number, details: object = {}) => emitter.emit(event, { id, ...details });

function close(id: number): void {
  const line = openLines.get(id);
  if (!line) return;
  if (line.connecting) throw new Error(`No socket with id ${id}`);
  openLines.delete(id);
  line.destroy();
  queueMicrotask(() => tell('close', id));
}

/** The native half of react-native-tcp-socket, over real TCP. */
export const TcpSockets = {
  connect(id: number, host: string, port: number): void {
    const line = connect({ host, port, family: 4, allowHalfOpen: true });
    openLines.set(id, line);
    line.on('connect', () => tell('connect', id, { connection: { remoteAddress: host, remotePort: port } }));
    line.on('data', (bytes) => tell('data', id, { data: bytes.toString('base64') }));
    // Node.js reports a reset that waits behind unread data as an orderly end. A write tells the two apart:
    // after a reset it fails, as an error of the connection. The feed ignores this character.
    line.on('end', () => line.write('0', (error) => error || tell('end', id)));
    line.on('error', ({ message }) => tell('error', id, { error: message }));
  },
  write(id: number, data: string, msgId: number): void {
    openLines.get(id)?.write(data, 'base64', (error) => tell('written', id, { msgId, err: error?.message }));
  },
  end: close,
  destroy: close,
  addListener() {},
  removeListeners() {},
};
