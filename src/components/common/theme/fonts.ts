import { NunitoSans_400Regular } from '@expo-google-fonts/nunito-sans/400Regular';
import { NunitoSans_500Medium } from '@expo-google-fonts/nunito-sans/500Medium';
import { NunitoSans_600SemiBold } from '@expo-google-fonts/nunito-sans/600SemiBold';
import { loadAsync, useFonts } from 'expo-font';
import type { FONT_FAMILY } from '@/utils/fonts';

const FILES: Record<(typeof FONT_FAMILY)[keyof typeof FONT_FAMILY], number> = {
  NunitoSans_400Regular,
  NunitoSans_500Medium,
  NunitoSans_600SemiBold,
};

/** Call this early: the first render waits for the fonts. */
export function fetchAppFonts(): void {
  loadAsync(FILES).catch(() => {});
}

/** False until the fonts have loaded. If that fails, the system's font is used. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts(FILES);
  return loaded || error !== null;
}
