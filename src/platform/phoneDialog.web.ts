import { STAND_IN_STYLE } from './standInStyle';

const DIALOG = 'phone-dialog';
const STYLE = `.${DIALOG} {${STAND_IN_STYLE}
  background: light-dark(#fff, #212121); border: 0; border-radius: 20px; box-shadow: 0 12px 40px #0005;
  box-sizing: border-box; outline: 0; padding: 24px 20px 20px; text-align: center; width: 300px;
  &::backdrop { background: #0008; }
}`;

/** A system dialog of the simulated phone, on top of the app. */
export function openPhoneDialog(title: string, text: string, onClose: () => void): HTMLDialogElement {
  const dialog = document.createElement('dialog');
  dialog.className = DIALOG;
  dialog.setAttribute('aria-label', title);
  const add = (tag: string, content: string) => {
    dialog.appendChild(document.createElement(tag)).textContent = content;
  };
  add('style', STYLE);
  add('h1', title);
  add('small', text);
  dialog.addEventListener('close', () => {
    dialog.remove();
    onClose();
  });
  document.body.append(dialog);
  dialog.showModal();
  return dialog;
}

/** Returns whether there was one. */
export function closePhoneDialog(): boolean {
  const dialog = document.querySelector<HTMLDialogElement>(`.${DIALOG}`);
  dialog?.close();
  return dialog !== null;
}

export function addButton(dialog: HTMLDialogElement, label: string, onPress: () => void): HTMLButtonElement {
  const button = document.createElement('button');
  button.textContent = label;
  button.onclick = onPress;
  dialog.append(button);
  return button;
}
