/** The app's text fonts, by the name under which each is loaded. */
export const FONT_FAMILY = {
  ALS_45: 'NunitoSans_400Regular',
  ALS_55: 'NunitoSans_400Regular',
  ALS_65: 'NunitoSans_500Medium',
  AN_DEMIBOLD: 'NunitoSans_600SemiBold',
} as const;
