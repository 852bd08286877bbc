import { BackHandler } from 'react-native';

/** Answers whether it dealt with the key. */
export type BackKeyHandler = () => boolean;

/** The latest handler is asked first. A key that nobody deals with leaves the app. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
