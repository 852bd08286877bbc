import { phoneBase } from './phoneBase.web';
import type { OpenSocket } from './tcpSocket';

/** Browsers have no TCP sockets: the server relays the same bytes over a WebSocket. */
export const openSocket: OpenSocket = (address, port, events) => {
  const socket = new WebSocket(
    `${phoneBase.replace(/^http/, 'ws')}/feed/${encodeURIComponent(address)}/${port}`,
  );
  socket.binaryType = 'arraybuffer';
  socket.onopen = events.connect;
  socket.onmessage = ({ data }) => events.data(new Uint8Array(data));
  socket.onerror = events.error;
  socket.onclose = ({ wasClean }) => events.close(!wasClean);
  return {
    get writable() {
      return socket.readyState === WebSocket.OPEN;
    },
    write(bytes, done) {
      if (socket.readyState !== WebSocket.OPEN) {
        done?.(new Error('The connection is closed'));
        return;
      }
      socket.send(bytes);
      done?.();
    },
    destroy: () => socket.close(),
  };
};
