import { ENVIRONMENT } from '@/constants/environment';
import { osVersion, phoneOS } from '@/platform/phoneOS';

type RootKind = 'main' | 'alternate';

/** iOS 12.6 and older can't run the animated stacks. `forced` tests that root on a newer phone. */
export function chooseRoot(
  os: string,
  version: string,
  forced: boolean = ENVIRONMENT.ALTERNATE_ROOT,
): RootKind {
  return forced || (os === 'ios' && Number.parseFloat(version) <= 12.6) ? 'alternate' : 'main';
}

export const rootKind = chooseRoot(phoneOS, osVersion);
