import { useEffect } from 'react';
import { notices } from '@/components/common/screen/notices';
import { onNotesChanged, untoldOf } from '@/services/api/writeNotes';

/**
 * Tells how a change of this client's password ended, if the session was over before the answer: without that they
 * couldn't log in.
 */
export function usePasswordNotes(loginID: string): void {
  useEffect(() => {
    let isOver = false;
    let takeBack = () => {};
    const tell = async () => {
      const { texts, forget } = await untoldOf(loginID, true);
      if (isOver) return;
      takeBack();
      takeBack = texts.length > 0 ? notices.tell({ text: texts.join('\n\n'), onRead: forget }) : () => {};
    };
    const stop = onNotesChanged(() => void tell());
    void tell();
    return () => {
      isOver = true;
      stop();
      takeBack();
    };
  }, [loginID]);
}
