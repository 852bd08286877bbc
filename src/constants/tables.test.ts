import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { ANALYTICS_IDS } from './analyticsIds';
import { CONFIG_MESSAGES_KEY } from './configKeys';
import * as messages from './messages';
import { SCREEN_ID } from './screens';
import { URL_PATHS } from './urlPaths';
import { CONSTANT_VALUES } from './values';

const TABLES = { URL_PATHS, ANALYTICS_IDS, CONFIG_MESSAGES_KEY, SCREEN_ID, CONSTANT_VALUES, ...messages };

/** The app alone: a key that only a test or the sandbox names does nothing for a client. */
const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'));

/** As `TABLE.KEY` or as `const { KEY } = TABLE`, also where the table is imported under another name. */
function keysNamed(table: string, source: string): string[] {
  const name = new RegExp(`\\b${table} as (\\w+)`).exec(source)?.[1] ?? table;
  const uses = source.matchAll(new RegExp(`\\b${name}\\.(\\w+)|\\{([^{}]*)\\} =\\s+${name};`, 'g'));
  return [...uses].flatMap(([, key, keys]) => key ?? keys?.match(/\w+/g) ?? []);
}

test.each(Object.entries(TABLES))('the app names every key of %s', (name, table) => {
  const named = new Set(sources.flatMap((source) => (source.includes(name) ? keysNamed(name, source) : [])));
  expect(Object.keys(table).filter((key) => !named.has(key))).toEqual([]);
});
