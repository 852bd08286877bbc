import { useReducedMotion } from 'react-native-reanimated';

const JUMP = { animated: false };

/**
 * Belongs into the options of every scroll that the app starts by itself: `scrollTo({ x, ...ownScroll })`. If the phone
 * is asked for less motion, the scroll jumps.
 */
export const useOwnScroll = () => (useReducedMotion() ? JUMP : undefined);
