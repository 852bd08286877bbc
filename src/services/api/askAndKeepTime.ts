import { ServerTime } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import type { Calls } from './CallGroup';
import type { ServerCall } from './serverCall';

/** Stores the reply's server time, by which the calendars know today's date. */
export async function askAndKeepTime<Data extends object, Reply>(
  { askWhole }: Pick<Calls, 'askWhole'>,
  call: ServerCall<Data, Reply>,
  query: NoInfer<Data>,
): Promise<Reply> {
  const { data, serverTime } = await askWhole(call, query);
  if (serverTime) rootStore.dispatch(ServerTime(serverTime));
  return data;
}
