import { ENVIRONMENT } from '@/constants/environment';
import { phoneOS } from './phoneOS';

/** The sandbox on this machine. Android's emulator reaches its host under an address of its own. */
const SANDBOX = phoneOS === 'android' ? 'http://10.0.2.2:8080' : 'http://localhost:8080';

/** The broker's site, without a trailing slash. */
export const baseUrl: string = ENVIRONMENT.BASE_URL || SANDBOX;
