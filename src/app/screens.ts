import type { ComponentType } from 'react';
import type { ScreenName } from '@/constants/routes';
import { Placeholder } from './Placeholder';

/** Which component each route shows. Routes of features still to come show a placeholder. */
const SCREENS: Partial<Record<ScreenName, ComponentType>> = {};

export const screenOf = (name: string): ComponentType => SCREENS[name as ScreenName] ?? Placeholder;
