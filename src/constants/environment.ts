/**
 * All that differs from one build to the next. Each value is a build variable; unset, the app talks to
 * the sandbox on this machine. Keys belong to the build's own settings and never into this file.
 */
export const ENVIRONMENT = {
  /** Site address without a path: alerts and device registration. Empty in the browser: the page's own. */
  BASE_URL: process.env.EXPO_PUBLIC_BASE_URL ?? '',
  /** Where the trading service answers. Unset: the site address followed by /dqservices. */
  SERVICE_URL: process.env.EXPO_PUBLIC_SERVICE_URL ?? '',
  /** Sixteen characters: key and first vector of encrypted bodies. */
  REQUEST_KEY: process.env.EXPO_PUBLIC_REQUEST_KEY ?? 'sandbox-only-key',
  /** Key id handed to the payment gateway's checkout. */
  PAYMENT_KEY_ID: process.env.EXPO_PUBLIC_PAYMENT_KEY_ID ?? 'sandbox',
  COMPANY_NAME: process.env.EXPO_PUBLIC_COMPANY_NAME ?? 'Drelm Quoxlen Pvt Ltd',
  /** Pages the login screen opens when the server has named none. */
  OPEN_ACCOUNT_URL: process.env.EXPO_PUBLIC_OPEN_ACCOUNT_URL ?? '/pages/open-account',
  TERMS_URL: process.env.EXPO_PUBLIC_TERMS_URL ?? '/pages/terms',
  /** A small public document, fetched after a failed call to tell a dead line from a dead server. */
  REACHABILITY_URL: process.env.EXPO_PUBLIC_REACHABILITY_URL ?? '/pages/reachable',
  /** Simulated device lock, the page of shared pieces and the choice of root; off in builds for phones. */
  SANDBOX: process.env.EXPO_PUBLIC_SANDBOX === 'true',
  /** Forces the root that only very old phones choose. */
  ALTERNATE_ROOT: process.env.EXPO_PUBLIC_ALTERNATE_ROOT === 'true',
} as const;
