import { REQUIRED_SETTINGS } from '../src/constants/environment';

interface Build {
  platform?: string | null;
  dev: boolean;
}

const SITES = ['EXPO_PUBLIC_BASE_URL', 'EXPO_PUBLIC_SERVICE_URL'];

/** Stops a release for phones that would fall back on the sandbox's values without saying so, or couldn't call safely. */
export function checkReleaseSettings(
  { platform, dev }: Build,
  variables: Record<string, string | undefined>,
): void {
  const forPhones = platform === 'android' || platform === 'ios';
  if (dev || !forPhones || variables.EXPO_PUBLIC_SANDBOX === 'true') return;

  const required = Object.keys(REQUIRED_SETTINGS).map((name) => `EXPO_PUBLIC_${name}`);
  if (platform === 'android') required.push('GOOGLE_SERVICES_FILE');
  const given = Object.keys(variables).filter((name) => name.startsWith('EXPO_PUBLIC_') && variables[name]);
  const faults = [...new Set([...required, ...given])].flatMap((name) => {
    const fault = faultOf(name, variables[name]?.trim() ?? '');
    return fault ? [`${name} ${fault}`] : [];
  });
  if (faults.length === 0) return;
  throw new Error(
    `This release for ${platform} has wrong settings: ${faults.join(', ')}. ` +
      'Correct them, or build for the sandbox with EXPO_PUBLIC_SANDBOX=true.',
  );
}

function faultOf(name: string, value: string): string | undefined {
  if (value === '') return 'is missing';
  if (name === 'EXPO_PUBLIC_REQUEST_KEY' && Buffer.byteLength(value) !== 16) return 'needs 16 characters';
  // A page may be named by its path on the broker's site.
  const isSafe = /^https:\/\/[^/]/i.test(value) || (value.startsWith('/') && !SITES.includes(name));
  return name.endsWith('_URL') && !isSafe ? 'needs an https address' : undefined;
}
