import { ERROR_INFOID } from '@/constants/codes';
import { CallFailed } from '@/services/api/ask';

/** For the choices that are offered beside a list: that there are none says nothing of the list itself. */
export async function orNone<Reply>(reply: Promise<Reply>): Promise<Reply | undefined> {
  try {
    return await reply;
  } catch (error) {
    if (error instanceof CallFailed && error.failure.infoID === ERROR_INFOID.NO_DATA) return undefined;
    throw error;
  }
}
