import { useEffect } from 'react';
import { useScreen } from './useScreen';

/** Shows the screen's loader while `waiting` is true. */
export function useLoaderWhile(waiting: boolean): void {
  const { holdLoader } = useScreen();
  useEffect(() => (waiting ? holdLoader() : undefined), [waiting, holdLoader]);
}
