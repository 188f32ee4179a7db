/** The narrow figures of the overviews, by the family names of the theme: Barlow Semi Condensed (SIL Open Font License, see OFL.txt). */
export const FIGURE_FONTS = {
  'DIN-Regular': require('./BarlowSemiCondensed_400Regular.ttf'),
  'DIN-Medium': require('./BarlowSemiCondensed_500Medium.ttf'),
  'DIN-Bold': require('./BarlowSemiCondensed_700Bold.ttf'),
};
