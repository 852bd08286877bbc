import { coverApp } from './appState.web';
import { addButton, openPhoneDialog } from './phoneDialog.web';
import { getSync, storeSync } from './syncStorage';

/** What can be turned off in the simulated phone's settings. */
const SWITCHES = ['Device lock', 'Notifications'] as const;

const stored = (name: string) => `Phone: ${name.toLowerCase()}`;

export const isSwitchedOn = (name: (typeof SWITCHES)[number]) => getSync(stored(name)) !== 'off';

/** The app is in the background until the person closes them. */
export function openPhoneSettings(): void {
  const dialog = openPhoneDialog('Phone settings', 'They stand for those of your phone.', () =>
    coverApp(false),
  );
  for (const name of SWITCHES) {
    const showState = () => {
      button.setAttribute('aria-checked', String(isSwitchedOn(name)));
      button.textContent = `${name}: ${isSwitchedOn(name) ? 'on' : 'off'}`;
    };
    const button = addButton(dialog, name, () => {
      storeSync(stored(name), isSwitchedOn(name) ? 'off' : 'on');
      showState();
    });
    button.setAttribute('role', 'switch');
    button.setAttribute('aria-label', name);
    showState();
  }
  addButton(dialog, 'Back to the app', () => dialog.close()).className = 'main';
  coverApp(true);
}
