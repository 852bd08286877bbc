import type { ComponentType } from 'react';

/** What is shown instead of the app. Only in a browser, so that phones don't carry these screens. */
export const sandboxRoot: ComponentType | undefined = undefined;
