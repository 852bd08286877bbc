import { useSyncExternalStore } from 'react';
import { Observable } from '@/utils/Observable';

class FrontScreen extends Observable<object | undefined> {
  readonly set = (screen: object | undefined) => this.show(screen);
}

/** The screen, or the page inside it, that got focus last. */
export const frontScreen = new FrontScreen(undefined);

export const useIsInFront = (screen: object): boolean =>
  useSyncExternalStore(frontScreen.subscribe, () => frontScreen.getSnapshot() === screen);
