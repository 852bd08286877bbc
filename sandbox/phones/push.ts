import type { FastifyInstance } from 'fastify';
import type { PushData } from '@/platform/pushData';
import { Lines } from './lines';

/** Stands in for the phone makers' push services, for phones shown in a browser. */
export class PushService {
  private readonly lines = new Lines();

  /** Tells how many phones it reached. */
  send(data: Required<PushData>, deskID?: string): number {
    const reached = this.lines.of(deskID);
    for (const line of reached) line.send(JSON.stringify({ data }));
    return reached.length;
  }

  /**
   * The app's notification layer opens a WebSocket to `<phoneBase>/push`. Each message is the JSON text of
   * `{ data: PushData }`, as a push service delivers it. The app sends nothing on this line.
   */
  serve(server: FastifyInstance): void {
    server.get<{ Params: { desk: string } }>('/phone/:desk/push', { websocket: true }, (line, { params }) =>
      this.lines.add(params.desk, line),
    );
  }
}
