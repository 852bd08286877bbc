import type { BackKeyHandler } from './backKey';
import { onDeskMessage } from './deskMessages.web';
import { exitApp } from './exitApp';
import { closePhoneDialog } from './phoneDialog.web';

let handlers: BackKeyHandler[] = [];

/** The newest handler is called first. If none handles the key, the app closes. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const entry: BackKeyHandler = () => handler();
  handlers = [entry, ...handlers];
  return () => {
    handlers = handlers.filter((other) => other !== entry);
  };
}

onDeskMessage(({ type }) => {
  if (type === 'backKey' && !closePhoneDialog() && !handlers.some((handler) => handler())) exitApp();
});
