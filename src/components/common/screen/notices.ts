import { onLoginEpoch } from '@/services/api/sessionExpiry';
import { Observable } from '@/utils/Observable';

interface Notice {
  text: string;
  /** Has its own way to show it. Only if the client is led away unread, the other screens show it. */
  shownBy?: object;
  /** The client has closed it. */
  onRead?(): void;
}

/**
 * What the client must read, such as that a write got no answer. It moves with the client from screen to screen, but
 * never passes the end of a session.
 */
class Notices extends Observable<readonly Notice[]> {
  constructor() {
    super([]);
    onLoginEpoch(() => this.show([]));
  }

  /** Returns the function that takes it back. */
  tell(notice: Notice): () => void {
    this.show([...this.snapshot, notice]);
    return () => this.show(this.snapshot.filter((other) => other !== notice));
  }

  readOn(screen: object): void {
    for (const notice of this.snapshot) if (notice.shownBy === screen) this.read(notice);
  }

  read(notice: Notice): void {
    this.show(this.snapshot.filter((other) => other !== notice));
    notice.onRead?.();
  }
}

export const notices = new Notices();
