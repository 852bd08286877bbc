/*
 * Pins the exact JSON text of the registration, because the start-up compares that text with the
 * stored one and registers again on any difference. Also checks which osType goes with a platform
 * and version.
 */
import { readFileSync } from 'node:fs';
import { expect, it as test } from 'vitest';
import { deviceRecord, registrationRequest } from './registration';

test('writes the registration as one stable text, with the version of this package', () => {
  const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
  expect(JSON.stringify(registrationRequest())).toBe(
    '{"data":{"software":{"osType":"TIRAMISU","osVendor":"Google","osName":"android","osVersion":"33"},' +
      '"network":{"imsi":"","gps":"","wlan":"","cellular":""},' +
      '"hardware":{"keyboard":"","screen":"","model":"","imei":"","display":"","vendor":"","deviceType":""},' +
      `"app":{"version":"${version}","name":"drelm","channel":"androidmarket","build":"hybrid-phone"}},"appID":"0"}`,
  );
});

// Level 20 is missing from the table and 34 lies past its end, so both give an empty osType. The
// iOS version 13 is also a key of the table, which must not be consulted for it.
test.each([
  ['android', '20', ''],
  ['android', '34', ''],
  ['android', '19', 'KitKat_Watch'],
  ['ios', '17.0', ''],
  ['ios', '13', ''],
] as const)('names %s %s "%s"', (os, version, osType) => {
  expect(deviceRecord(os, version).software).toMatchObject({ osType, osName: os, osVersion: version });
});
