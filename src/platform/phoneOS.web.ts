import type { PhoneOS } from './phoneOS';

/** The browser simulates the phone that the page's address names: `?os=ios&osVersion=17.0`. */
const asked = new URLSearchParams(globalThis.location?.search ?? '');

export const phoneOS: PhoneOS = asked.get('os') === 'ios' ? 'ios' : 'android';

export const osVersion: string = asked.get('osVersion') ?? (phoneOS === 'ios' ? '17.0' : '33');
