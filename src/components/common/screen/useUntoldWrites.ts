import { useEffect } from 'react';
import { onNotesChanged, untoldOf } from '@/services/api/writeNotes';
import { notices } from './notices';

/**
 * Tells this client how those of their writes ended whose sender couldn't, because the session or the app had ended.
 * Before the login, only about the password: without that they couldn't log in.
 */
export function useUntoldWrites(loginID: string, isLoggedIn: boolean): void {
  useEffect(() => {
    let isOver = false;
    let takeBack = () => {};
    const tell = async () => {
      const { texts, forget } = await untoldOf(loginID, !isLoggedIn);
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
  }, [loginID, isLoggedIn]);
}
