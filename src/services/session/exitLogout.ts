import { onAppStateChange } from '@/platform/appState';
import { exitApp } from '@/platform/exitApp';
import { Observable } from '@/utils/Observable';
import { endSession } from './endSession';

/** Numbers the runs of the app. Undefined between an exit and the next start. */
class AppRun extends Observable<number | undefined> {
  /** Unmounts all screens, because Android keeps an app that was closed in memory. */
  end(): void {
    const next = (this.snapshot ?? 0) + 1;
    this.show(undefined);
    const stopListening = onAppStateChange((state) => {
      if (state !== 'active') return;
      stopListening();
      this.show(next);
    });
  }
}

export const appRun = new AppRun(1);

/** Leaves the app without telling the server. */
export function exitLogout(): void {
  appRun.end();
  void endSession('closed');
  exitApp();
}
