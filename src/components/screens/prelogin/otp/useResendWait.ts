import { useCallback, useEffect, useRef, useState } from 'react';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { configNumber } from '@/utils/appConfig';
import { countDown } from './countDown';

const USUAL_WAIT = 20;

/** The seconds until the client can request another code. */
export function useResendWait() {
  const configured = configNumber(CONFIG_MESSAGES_KEY.OTP_TIMEOUT, USUAL_WAIT);
  const seconds = configured > 0 ? configured : USUAL_WAIT;
  const [left, setLeft] = useState(seconds);
  const stop = useRef(() => {});
  useEffect(() => () => stop.current(), []);

  /** Shows the full time. It starts with `begin`. */
  const reset = useCallback(() => {
    stop.current();
    setLeft(seconds);
  }, [seconds]);
  const begin = useCallback(() => {
    stop.current = countDown(seconds, setLeft);
  }, [seconds]);
  const end = useCallback(() => setLeft(0), []);
  return { left, reset, begin, end };
}
