import { NunitoSans_400Regular } from '@expo-google-fonts/nunito-sans/400Regular';
import { NunitoSans_500Medium } from '@expo-google-fonts/nunito-sans/500Medium';
import { NunitoSans_600SemiBold } from '@expo-google-fonts/nunito-sans/600SemiBold';
import { loadAsync, useFonts } from 'expo-font';
import type { FONT_FAMILY } from '@/constants/fonts';

const FILES: Record<(typeof FONT_FAMILY)[keyof typeof FONT_FAMILY], number> = {
  NunitoSans_400Regular,
  NunitoSans_500Medium,
  NunitoSans_600SemiBold,
};

/** Ahead of the first frame, which waits for the fonts. */
export function fetchAppFonts(): void {
  loadAsync(FILES).catch(() => {});
}

/** False until texts can be drawn. A font that can't be loaded leaves the phone's own. */
export function useAppFonts(): boolean {
  const [loaded, error] = useFonts(FILES);
  return loaded || error !== null;
}
