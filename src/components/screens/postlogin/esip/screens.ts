import type { ScreenTable } from '@/constants/routes';

export const SIP_SCREENS: ScreenTable = {};
