import { REQUIRED_SETTINGS } from '../src/constants/environment';

interface Build {
  platform?: string | null;
  dev: boolean;
}

/** Stops a release for phones that would fall back on the sandbox's values without saying so. */
export function checkReleaseSettings(
  { platform, dev }: Build,
  variables: Record<string, string | undefined>,
): void {
  const forPhones = platform === 'android' || platform === 'ios';
  if (dev || !forPhones || variables.EXPO_PUBLIC_SANDBOX === 'true') return;

  const names = Object.keys(REQUIRED_SETTINGS).map((name) => `EXPO_PUBLIC_${name}`);
  if (platform === 'android') names.push('GOOGLE_SERVICES_FILE');
  const missing = names.filter((name) => !variables[name]?.trim());
  if (missing.length === 0) return;
  throw new Error(
    `This release for ${platform} lacks the settings ${missing.join(', ')}. ` +
      'Give them, or build for the sandbox with EXPO_PUBLIC_SANDBOX=true.',
  );
}
