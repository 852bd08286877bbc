import { Dimensions } from 'react-native';
import { moderateScale } from './sizes';

/** The app's text fonts, by the name under which each is loaded. */
export const FONT_FAMILY = {
  ALS_45: 'NunitoSans_400Regular',
  ALS_65: 'NunitoSans_500Medium',
  AN_DEMIBOLD: 'NunitoSans_600SemiBold',
} as const;

/** A weight alone: for a word inside a text, or laid over a role. */
export const WEIGHT = {
  regular: { fontFamily: FONT_FAMILY.ALS_45 },
  medium: { fontFamily: FONT_FAMILY.ALS_65 },
  bold: { fontFamily: FONT_FAMILY.AN_DEMIBOLD },
} as const;

const style = (weight: keyof typeof WEIGHT, fontSize: number, lineHeight: number) => ({
  ...WEIGHT[weight],
  fontSize: moderateScale(fontSize),
  // Whole points, as browsers measure rows: a long list would shift by the rest of each row that it takes out above.
  lineHeight: Math.round(moderateScale(lineHeight)),
});

const stylesByRole = () => ({
  /** The one figure that a page is about; the keys of a number pad. */
  display: style('regular', 30, 38),
  /** Opens a page that has no header. */
  headline: style('medium', 24, 32),
  /** Names one of the main tabs. */
  pageTitle: style('bold', 22, 30),
  /** A leading amount or price. */
  figure: style('medium', 20, 28),
  /** Of a header, a sheet or a section. */
  heading: style('bold', 18, 24),
  /** A question or a notice. */
  message: style('regular', 18, 26),
  body: style('regular', 16, 22),
  bodyStrong: style('medium', 16, 22),
  /** The name at the start of a row, and links. */
  item: style('medium', 15, 20),
  small: style('regular', 14, 20),
  smallStrong: style('medium', 14, 20),
  /** Small text of many lines, such as news. */
  prose: style('regular', 14, 21),
  /** A row's second line; the label over a value. */
  caption: style('regular', 12, 16),
  captionStrong: style('medium', 12, 16),
  /** Badges, counts and the marks of an axis. */
  tag: style('medium', 11, 14),
  /** What is typed. Without a line height, which iOS would set off centre. */
  field: { ...WEIGHT.regular, fontSize: moderateScale(16) },
});

/**
 * Text styles by role, spread into a style beside its colour: `{ ...TYPE.body, color: c.HEADER_TEXT }`. They follow the
 * phone's width, also when it is unfolded, so read them in `themedStyles` or while drawing, never once for all.
 */
export const TYPE = stylesByRole();
Dimensions.addEventListener('change', () => Object.assign(TYPE, stylesByRole()));
