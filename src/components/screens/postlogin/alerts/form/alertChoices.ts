/*
 * Fetches the metrics and comparisons through a `KeptReply`, which the form and its sheets share.
 */
import { KeptReply } from '@/services/api/KeptReply';
import { getFilterList } from '../alertCalls';

/** The available metrics and comparisons. */
export const ALERT_CHOICES = new KeptReply(async ({ ask }) => {
  const choices = (await ask(getFilterList, {})).alertFilterList[0]?.filterBy;
  // An empty list counts as a failure, because a new rule starts with the first entry of both.
  if (!choices?.criteriaTypes?.length || !choices.compareTypes?.length)
    throw new Error('No criteria are on offer');
  return choices;
});
