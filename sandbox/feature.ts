import type { FastifyInstance } from 'fastify';
import type { Answer, Asker } from './answer';
import type { Broker } from './broker';

/** A web page whose content never changes, in HTML. */
export interface WebPage {
  title: string;
  body: string;
}

interface SwitchField {
  label: string;
  optional?: boolean;
  /** Said in the field while it is empty. */
  hint?: string;
}

/** `POST /desk/<name>` for a test, and a small form on the desk for a person. */
export interface DeskSwitch {
  title: string;
  button: string;
  fields: Record<string, SwitchField>;
  /** Tells what it did. A `Refusal` reaches the caller as status 400. `desk` names the window that asks. */
  turn(values: Record<string, string | undefined>, broker: Broker): string;
}

/** All that one feature of the app needs of the sandbox. */
export interface Feature {
  answers?: readonly Answer[];
  /** Entries of the server's configuration, by the text of their keys. */
  configuration?(asker: Asker): Record<string, string | number>;
  /** Served as `<base>/pages/<name>`. */
  pages?: Record<string, WebPage>;
  switches?: Record<string, DeskSwitch>;
  /** For whatever else it serves, such as pages that depend on their query. */
  routes?(server: FastifyInstance, broker: Broker): void;
}
