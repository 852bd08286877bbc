import type { ComponentType } from 'react';
import { ENVIRONMENT } from '@/constants/environment';
import { Gallery } from './gallery/Gallery';
import { MutualFunds } from './MutualFunds';

const query = new URLSearchParams(globalThis.location?.search ?? '');

/** What the sandbox shows instead of the app: the shared components for `?gallery`, or `?mutualFunds`. */
export const sandboxRoot: ComponentType | undefined = ENVIRONMENT.SANDBOX
  ? (query.has('gallery') && Gallery) || (query.has('mutualFunds') && MutualFunds) || undefined
  : undefined;
