import { useUntoldWrites } from '@/components/common/screen/useUntoldWrites';
import { useAppSelector } from '@/store/rootStore';

function OfClient({ loginID }: { loginID: string }): null {
  useUntoldWrites(loginID, true);
  return null;
}

/** For as long as a client is logged in. */
export function UntoldWrites() {
  const loggedIn = useAppSelector(({ stackStore }) => stackStore.loggedIn);
  const loginID = useAppSelector(({ loginStore }) => loginStore.loginID);
  return loggedIn && loginID ? <OfClient loginID={loginID} /> : null;
}
