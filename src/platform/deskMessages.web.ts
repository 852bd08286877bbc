/** What the page around the phone's frame does to the phone. */
type DeskMessage = { type: 'backKey' } | { type: 'appState'; state: 'active' | 'background' };

/** Hears the desk alone: pages shown inside the app come from the same origin but are no part of the phone. */
export function onDeskMessage(listener: (message: DeskMessage) => void): void {
  globalThis.window?.addEventListener?.('message', ({ data, origin, source }) => {
    const isDesk = origin === window.location.origin && source === window.parent;
    if (isDesk && typeof data?.type === 'string') listener(data);
  });
}
