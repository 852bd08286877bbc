import { ENVIRONMENT } from '@/constants/environment';

/** The broker's site, without a trailing slash. */
export const baseUrl: string = ENVIRONMENT.BASE_URL;
