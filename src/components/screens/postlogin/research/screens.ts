import type { ScreenTable } from '@/constants/routes';
import { SCREEN_ID } from '@/constants/screens';
import { ResearchScreen } from './Research';

export const RESEARCH_SCREENS = { [SCREEN_ID.RESEARCH]: () => ResearchScreen } satisfies ScreenTable;
