import { useCallback, useEffect, useRef, useState } from 'react';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { configNumber } from '@/utils/appConfig';
import { countDown } from './countDown';

const USUAL_WAIT = 20;

/** The seconds until another code may be asked for; none are left after `end`. */
export function useResendWait() {
  const configured = configNumber(CONFIG_MESSAGES_KEY.OTP_TIMEOUT, USUAL_WAIT);
  const seconds = configured > 0 ? configured : USUAL_WAIT;
  const [left, setLeft] = useState(seconds);
  const stop = useRef(() => {});
  useEffect(() => () => stop.current(), []);

  /** Shows the whole wait, which begins with `begin`. */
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
