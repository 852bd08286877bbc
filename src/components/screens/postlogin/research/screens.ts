import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { ResearchScreen } from './Research';

export const RESEARCH_SCREENS = { [SCREEN_ID.RESEARCH]: () => ResearchScreen } satisfies ScreenTable;
