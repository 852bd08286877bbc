import { TOAST_MSG_MODES } from '@/constants/codes';
import { currentAppState, onAppStateChange } from '@/platform/appState';
import { GLANCE } from '@/services/api/answerShield';
import { type Sent, textOf } from '@/services/api/sendWrite';
import { movesMoney, mustBeRead, named, type Resource, type WriteOutcome } from '@/services/api/serverWrite';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { onLocksChanged } from '@/services/api/writeLocks';
import { onLogin } from '@/services/session/completeLogin';
import { onFocusedScreen, onLeft } from './focusedScreen';
import { notices } from './notices';
import type { Screen } from './useScreen';
import type { ToastMode } from './useToast';

interface Telling {
  write: { changes?: readonly Resource[] };
  /** The sender's screen shows the outcome itself. */
  shownBy: Screen | undefined;
  /** The client no longer sees the sender, and so doesn't know what the outcome is about. */
  isElsewhere: boolean;
}

/** Tells the client how a write has ended, wherever they are by now, unless its sender does. */
export function tellOutcome(outcome: Sent<unknown>, { write, shownBy, isElsewhere }: Telling): void {
  if (outcome.kind !== 'done' && mustBeRead(outcome))
    notices.tell({ text: outcome.infoMsg, shownBy, onRead: outcome.isTold });
  else if (shownBy) whenRead(outcome.isTold);
  else if (isElsewhere && movesMoney(write))
    notices.tell({ text: named(outcome.about, textOf(outcome)), onRead: outcome.isTold });
  else tellHere(outcome, isElsewhere ? outcome.about : '');
}

/** By a toast. */
function tellHere(outcome: Sent<unknown>, about: string): void {
  onFocusedScreen((screen) => {
    showOutcome(screen, outcome, about);
    if (outcome.kind === 'done') whenRead(outcome.isTold);
    // Whoever was still tapping or going back leaves before they can read why nothing was done.
    else whenRead(outcome.isTold, { screen, tellNext: () => tellHere(outcome, outcome.about) });
  });
}

function showOutcome({ showToastMessage }: Screen, outcome: WriteOutcome<unknown>, about: string): void {
  const { ERROR, INFORMATION } = TOAST_MSG_MODES;
  // Whoever is elsewhere by now may be typing.
  const tell = (text: string, mode: ToastMode) =>
    showToastMessage(about ? named(about, text) : text, mode, about !== '');
  if (outcome.kind !== 'done') tell(outcome.infoMsg, outcome.toastMode === 'error' ? ERROR : INFORMATION);
  else if (outcome.text) tell(outcome.text, INFORMATION);
}

/**
 * Runs once the client has had a look at the screen, or has gone on from there into the app. Not if the session ends
 * before. If they leave the given screen first, `tellNext` runs instead.
 */
function whenRead(onRead: () => void, shown?: { screen: Screen; tellNext: () => void }): void {
  const epoch = loginEpoch();
  const read = () => end(onRead);
  const stops = [onAppStateChange(look), onLogin(read)];
  if (shown) {
    stops.push(onLeft(shown.screen, () => end(shown.tellNext)));
    // Whoever sends something anew has gone on as well: its answer may lead them to the next screen.
    stops.push(onLocksChanged(read));
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  function look() {
    clearTimeout(timer);
    if (currentAppState() === 'active') timer = setTimeout(read, GLANCE);
  }
  function end(then: () => void) {
    clearTimeout(timer);
    for (const stop of stops) stop();
    if (epoch === loginEpoch()) then();
  }
  look();
}
