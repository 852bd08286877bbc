import { ENVIRONMENT } from '@/constants/environment';
import { phoneOS } from './phoneOS';

/** A simulator reaches the sandbox on its own machine; Android's knows that machine by this address. */
const SANDBOX = phoneOS === 'android' ? 'http://10.0.2.2:8080' : 'http://localhost:8080';

/** The broker's site, without a trailing slash. */
export const baseUrl: string = ENVIRONMENT.BASE_URL || SANDBOX;
