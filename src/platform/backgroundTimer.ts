import BackgroundTimer from 'react-native-background-timer';

/** Android halts ordinary timers while the app is in the background; this one runs on. */
export function startTimer(run: () => void, milliseconds: number): () => void {
  const timer = BackgroundTimer.setTimeout(run, milliseconds);
  return () => BackgroundTimer.clearTimeout(timer);
}
