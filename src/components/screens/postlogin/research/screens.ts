import type { ScreenTable } from '@/constants/routes';

export const RESEARCH_SCREENS: ScreenTable = {};
