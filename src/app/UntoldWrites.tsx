import { useEffect } from 'react';
import { notices } from '@/components/common/screen/notices';
import { loginEpoch } from '@/services/api/sessionExpiry';
import { untoldOf } from '@/services/api/writeNotes';
import { rootStore, useAppSelector } from '@/store/rootStore';

/** After a login, tells the client how the writes ended that were on their way when their last session did. */
export function UntoldWrites(): null {
  const loggedIn = useAppSelector(({ stackStore }) => stackStore.loggedIn);
  useEffect(() => {
    if (!loggedIn) return;
    const epoch = loginEpoch();
    void untoldOf(rootStore.getState().loginStore.loginID).then(({ texts, forget }) => {
      if (texts.length > 0 && epoch === loginEpoch())
        notices.tell({ text: texts.join('\n\n'), onRead: forget });
    });
  }, [loggedIn]);
  return null;
}
