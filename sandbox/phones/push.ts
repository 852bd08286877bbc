import type { FastifyInstance } from 'fastify';
import type { PushData } from '@/platform/pushData';
import { PhoneSockets } from './phoneSockets';

/** Simulates the push services of Android and iOS, for phones in a browser. */
export class PushService {
  private readonly sockets = new PhoneSockets();

  /** Returns how many phones it has reached. */
  send(data: Required<PushData>, deskID?: string): number {
    const reached = this.sockets.of(deskID);
    for (const socket of reached) socket.send(JSON.stringify({ data }));
    return reached.length;
  }

  /**
   * The app's notification layer opens a WebSocket to `<phoneBase>/push`. Each message is the JSON text of
   * `{ data: PushData }`, as a push service delivers it. The app sends nothing on this socket.
   */
  serve(server: FastifyInstance): void {
    server.get<{ Params: { desk: string } }>('/phone/:desk/push', { websocket: true }, (socket, { params }) =>
      this.sockets.add(params.desk, socket),
    );
  }
}
