import { BackHandler } from 'react-native';

/** Returns whether it has handled the key. */
export type BackKeyHandler = () => boolean;

/** The newest handler is called first. If none handles the key, the app closes. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
