import { ERROR_INFOID } from '@/constants/codes';
import { CallFailed } from './ask';

/** For secondary data of a list, such as its filters: a "no data" refusal must not make the list look empty. */
export async function orNone<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  try {
    return await reply;
  } catch (error) {
    if (error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.NO_DATA) return undefined;
    throw error;
  }
}
