/** What the desk, the page around the phone's frame, can do to the phone. */
type DeskMessage = { type: 'backKey' | 'network' } | { type: 'appState'; state: 'active' | 'background' };

/** Only listens to the desk: web pages inside the app have the same origin, but must not control the phone. */
export function onDeskMessage(listener: (message: DeskMessage) => void): void {
  globalThis.window?.addEventListener?.('message', ({ data, origin, source }) => {
    const isDesk = origin === window.location.origin && source === window.parent;
    if (isDesk && typeof data?.type === 'string') listener(data);
  });
}
