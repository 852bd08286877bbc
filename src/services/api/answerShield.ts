import { Observable } from '@/utils/Observable';

/** Milliseconds in which a client takes in that an answer has come. */
export const GLANCE = 1000;

/**
 * Whoever still taps or goes back when an answer about money or an order comes would leave it unread. So while this is up,
 * nothing in the app reacts, whatever they do; afterwards everything does.
 */
class AnswerShield extends Observable<boolean> {
  private tries = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private endsAt = 0;

  /** To be called at each touch, and at each try to go back. */
  noteTry(): void {
    this.tries += 1;
  }

  /** To be called when something is sent. The returned function is for the moment in which the client gets the answer. */
  watch(): () => void {
    const { tries } = this;
    return () => {
      if (this.tries !== tries) this.raise(GLANCE);
    };
  }

  /** Never shortens the time that it is up anyway. */
  raise(time: number): void {
    const now = performance.now();
    const stays = Math.max(time, this.snapshot ? this.endsAt - now : 0);
    this.endsAt = now + stays;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.show(false), stays);
    this.show(true);
  }
}

export const answerShield = new AnswerShield(false);
