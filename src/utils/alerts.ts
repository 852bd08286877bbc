/** An alert's instrument as the alert service names it. */
export interface AlertSymRecord {
  exc: string;
  lotSize: string;
  multiplier: string;
  streamSym: string;
  instrument?: string;
  /** The symbol's unique description. */
  id?: string;
  /** "equity", "future", "option" or empty; false for a symbol without a unique description. */
  asset: string | false;
  expiry?: string;
  excToken: string;
  tickSize: string;
}

/** A price alert as the server keeps it. Its dates read "5 Mar 2024 12:30 AM", some with seconds. */
export interface AlertRecord {
  alertID: string;
  /** The same text for all alerts of one instrument. */
  sym: string;
  symbol: { sym: AlertSymRecord; companyName: string; dispSym: string; baseSym: string };
  criteriaType: string;
  criteriaValue?: number | string;
  /** "created", "triggered", "disable", "enable" or empty. */
  lastAction: string;
  createdAt: string;
  triggeredAt?: string;
  actionDate: string;
  /** "true" or "false". */
  enable: string;
  /** The client's note. */
  alertName?: string;
  notification_type: string;
}

/** What the server offers to build a rule from. */
export interface AlertChoices {
  criteriaTypes: string[];
  compareTypes: { type: string; dispName: string }[];
}
