/// <reference types="vite/types/importMeta.d.ts" />
import { expect, test, vi } from 'vitest';
import { decryptText } from '@/services/api/encryption';
import { placeRequest } from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';

/** Written independently of the calls' own declarations, by what the broker requires. */
const ENCRYPTED = [
  '/User/Login/1.0.1',
  '/User/ValidateSession/1.0.0',
  '/User/GetAdvanceLoginDetails/1.0.0',
  '/User/Validate2FA/1.0.1',
  '/User/ForgotPassword/1.0.0',
  '/User/ChangePassword/1.0.1',
  '/User/AdvanceLoginRegistration/1.0.0',
  '/Order/NewOrder/1.0.1',
  '/Order/ModifyOrder/1.0.1',
  '/Order/CancelOrder/1.0.0',
  '/Order/OrderBook/1.0.4',
  '/Funds/WithdrawableAmount/1.0.1',
  '/Funds/GetPayInDetails/1.0.0',
  '/Funds/WithdrawRequest/1.0.0',
  '/Funds/ViewTransactions/1.0.2',
  '/Funds/FilterList/1.0.0',
  '/Funds/CancelWithdrawTransaction/1.0.0',
  // Once, for a withdrawal: paying in asks the same path in plain text.
  '/Funds/BankList/1.0.1',
];

type Call = ServerCall<object, unknown>;

/** Some calls are in tables. */
function callsIn(value: unknown): Call[] {
  if (typeof value !== 'object' || value === null) return [];
  return 'path' in value && 'encrypted' in value ? [value as Call] : Object.values(value).flatMap(callsIn);
}

/** How a call leaves the phone. */
function send(call: Call): Promise<{ headers: Record<string, string>; body: string }> {
  return new Promise((resolve) => {
    vi.stubGlobal('fetch', async (_url: string, request: Awaited<ReturnType<typeof send>>) => {
      resolve(request);
      return Response.json({});
    });
    placeRequest(call, {}, { onSuccess: () => {}, onFailure: () => {} });
  });
}

test('these calls go out encrypted, and all others plain', async () => {
  const encrypted: string[] = [];
  for (const call of callsIn(import.meta.glob(['/src/**/*Calls.ts', '!**/use*'], { eager: true }))) {
    const { headers, body } = await send(call);
    const isEncrypted = headers['X-ENCRYPT'] === 'true';
    expect(JSON.parse(isEncrypted ? decryptText(body) : body)).toHaveProperty('request');
    if (isEncrypted) encrypted.push(call.path);
  }
  expect(encrypted.sort()).toEqual(ENCRYPTED.sort());
});
