import { ENVIRONMENT } from '@/constants/environment';
import { phoneBase } from './phoneBase.web';

/** The site that serves the page, unless the build names another. */
export const baseUrl: string = ENVIRONMENT.BASE_URL || phoneBase;
