import type { BackKeyHandler } from './backKey';
import { onDeskMessage } from './deskMessages.web';
import { exitApp } from './exitApp';
import { closePhoneDialog } from './phoneDialog.web';

let handlers: BackKeyHandler[] = [];

/** The latest handler is asked first. A key that nobody deals with leaves the app. */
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
