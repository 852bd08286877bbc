/*
 * Collects telemetry records from the phones in one list in memory and gives them back to the
 * desk.
 */
import type { Feature } from '@sandbox/feature';
import { onEveryPhone } from '@sandbox/pages';
import type { TelemetryBatch, TelemetryRecord } from '@/platform/telemetryRecords';

/**
 * The limit holds for all phones together, not for each.
 */
const KEPT = 10_000;

/**
 * Fastify refuses a body of another shape before the handler runs.
 */
const BATCH_SCHEMA = {
  type: 'object',
  required: ['records'],
  properties: { records: { type: 'array', items: { type: 'object', required: ['kind'] } } },
};

/** Simulates the service for analytics events and crash reports. */
export const analyticsFeature: Feature = {
  routes(server) {
    let received: (TelemetryRecord & { desk: string })[] = [];

    for (const path of onEveryPhone('/analytics')) {
      server.post<{ Params: { desk?: string }; Body: TelemetryBatch }>(
        path,
        { schema: { body: BATCH_SCHEMA } },
        ({ params: { desk = '' }, body }) => {
          // `desk` follows the spread, so it overrides one in the record. With 9,999 kept and 3
          // received, the oldest 2 are dropped.
          received = [...received, ...body.records.map((record) => ({ ...record, desk }))].slice(-KEPT);
          return {};
        },
      );
    }
    // Oldest first. Without a desk ID, those of all phones.
    server.get<{ Querystring: { desk?: string } }>('/desk/analytics', ({ query: { desk } }) =>
      received.filter((record) => desk === undefined || record.desk === desk),
    );
  },
};
