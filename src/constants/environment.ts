/*
 * All that differs from one build to the next. A setting NAME is the build variable EXPO_PUBLIC_NAME, which
 * must be written out for the bundler to find it. Keys belong to the build's own settings, never into this file.
 */

/**
 * What follows `||` serves the sandbox and development. A release for phones that lacks one of these fails
 * with its name, unless it says that it is for the sandbox.
 */
export const REQUIRED_SETTINGS = {
  /** The site of alerts and push registration, without a path. Empty: the page's own site, or the simulator's host. */
  BASE_URL: process.env.EXPO_PUBLIC_BASE_URL || '',
  /** Sixteen characters: key and first vector of encrypted bodies. */
  REQUEST_KEY: process.env.EXPO_PUBLIC_REQUEST_KEY || 'sandbox-only-key',
  /** Key id handed to the payment gateway's checkout. */
  PAYMENT_KEY_ID: process.env.EXPO_PUBLIC_PAYMENT_KEY_ID || 'sandbox',
  /** The payment gateway's checkout page. Only what its own site says counts as a payment's outcome. */
  CHECKOUT_URL: process.env.EXPO_PUBLIC_CHECKOUT_URL || '/pages/checkout',
  /** Pages the login screen opens when the server has named none. */
  OPEN_ACCOUNT_URL: process.env.EXPO_PUBLIC_OPEN_ACCOUNT_URL || '/pages/open-account',
  TERMS_URL: process.env.EXPO_PUBLIC_TERMS_URL || '/pages/terms',
  /** A small public document. Loaded after a failed call to find out whether the server or the connection failed. */
  REACHABILITY_URL: process.env.EXPO_PUBLIC_REACHABILITY_URL || '/pages/reachable',
} as const;

/** What follows `||` is right for a release too. */
const OPTIONAL_SETTINGS = {
  /** Where the trading service answers. Unset: the site address followed by /dqservices. */
  SERVICE_URL: process.env.EXPO_PUBLIC_SERVICE_URL || '',
  /** The address for analytics events and crash reports, or a path on the broker's site. Unset: nothing is sent. */
  ANALYTICS_URL: process.env.EXPO_PUBLIC_ANALYTICS_URL || '',
  COMPANY_NAME: process.env.EXPO_PUBLIC_COMPANY_NAME || 'Drelm Quoxlen Pvt Ltd',
  /**
   * Set in builds for the sandbox. In the browser, adds the simulated device lock and the gallery of shared components.
   */
  SANDBOX: process.env.EXPO_PUBLIC_SANDBOX === 'true',
  /** Forces the root that only very old phones choose. */
  ALTERNATE_ROOT: process.env.EXPO_PUBLIC_ALTERNATE_ROOT === 'true',
} as const;

export const ENVIRONMENT = { ...REQUIRED_SETTINGS, ...OPTIONAL_SETTINGS } as const;
