/*
 * Gathers the exports of the features module into one list of features, wrapping a bare list of
 * answers as a Feature, and then flattens their answers behind the start answers, which are built
 * from that list.
 */
import type { Answer } from '@sandbox/answer';
import type { Feature } from '@sandbox/feature';
import * as tables from './features';
import { startAnswers } from './start';

export const features: Feature[] = Object.values<Feature | Answer[]>(tables).map((table) =>
  Array.isArray(table) ? { answers: table } : table,
);

/** Every call that the broker's services answer. */
export const answers: Answer[] = [
  ...startAnswers(features),
  ...features.flatMap((feature) => feature.answers ?? []),
];
