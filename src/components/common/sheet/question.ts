import type { ReactNode } from 'react';

export interface Question {
  title?: string;
  text: ReactNode;
  button: string;
  /** Runs when the sheet has closed. */
  onPress?: () => void;
  /** "CANCEL" by default. Empty for a notice, which has no second button. */
  cancel?: string;
  onCancel?: () => void;
  /** False: only a button closes the sheet. */
  dismissable?: boolean;
  /** The main button leaves the sheet open. */
  staysOpen?: boolean;
  /** It comes by itself, while the client may still be tapping: nothing stands where the button of a sheet was. */
  isUnasked?: boolean;
  /** The sheet slides in. */
  slides?: boolean;
  /** The main button is red, since it deletes or leaves something. */
  destructive?: boolean;
  /** The main button places or deletes something: see `DecisiveTouchable`. */
  decisive?: boolean;
}
