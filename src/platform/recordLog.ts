/** Keeps the latest records and hands each new one to a service, if there is one. */
export function createRecordLog<Entry>(most: number) {
  const entries: Entry[] = [];
  let send: ((entry: Entry) => void) | undefined;

  return {
    add(entry: Entry): void {
      entries.push(entry);
      if (entries.length > most) entries.shift();
      try {
        send?.(entry);
      } catch {
        // A broken service must not break what it watches.
      }
    },
    latest: (): readonly Entry[] => entries,
    sendTo(service: ((entry: Entry) => void) | undefined): void {
      send = service;
    },
  };
}
