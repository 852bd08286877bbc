import type { FastifyInstance } from 'fastify';
import type { Answer, CallContext } from './answer';
import type { Broker } from './broker';

/** A static web page, in HTML. */
export interface WebPage {
  title: string;
  body: string;
}

interface SwitchField {
  label: string;
  optional?: boolean;
  /** The placeholder. */
  hint?: string;
}

/** A form on the desk, which tests can call as `POST /desk/<name>`. */
export interface DeskSwitch {
  title: string;
  button: string;
  fields: Record<string, SwitchField>;
  /** Returns a message about what it did. A `Refusal` gives status 400. `values.desk` is the caller's desk ID. */
  turn(values: Record<string, string | undefined>, broker: Broker): string;
}

/** Everything that the sandbox provides for one feature of the app. */
export interface Feature {
  answers?: readonly Answer[];
  /** Entries of the server's configuration, by the text of their keys. */
  configuration?(context: CallContext): Record<string, string | number>;
  /** Served as `<base>/pages/<name>`. */
  pages?: Record<string, WebPage>;
  switches?: Record<string, DeskSwitch>;
  /** For other routes, such as dynamic pages. */
  routes?(server: FastifyInstance, broker: Broker): void;
}
