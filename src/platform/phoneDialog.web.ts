/** A dialog of the simulated phone itself, above everything the app draws. */
export function openPhoneDialog(title: string, onClose: () => void): HTMLDialogElement {
  const dialog = document.createElement('dialog');
  dialog.setAttribute('aria-label', title);
  dialog.style.cssText =
    'width:260px;padding:20px;border:0;border-radius:16px;font:16px sans-serif;text-align:center';
  dialog.textContent = title;
  dialog.addEventListener('close', () => {
    dialog.remove();
    onClose();
  });
  document.body.append(dialog);
  dialog.showModal();
  return dialog;
}

export function addButton(dialog: HTMLDialogElement, label: string, onPress: () => void): HTMLButtonElement {
  const button = document.createElement('button');
  button.textContent = label;
  button.style.cssText = 'display:block;width:100%;margin-top:12px;padding:12px;font:inherit';
  button.onclick = onPress;
  dialog.append(button);
  return button;
}
