import { useEffect } from 'react';
import { useScreen } from './useScreen';

/** Covers the screen with its loader for as long as something is awaited. */
export function useLoaderWhile(waiting: boolean): void {
  const { holdLoader } = useScreen();
  useEffect(() => (waiting ? holdLoader() : undefined), [waiting, holdLoader]);
}
