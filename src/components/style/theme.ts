/*
 * Holds the colours, text styles and measures that components share. The platform is read once,
 * while the module loads, and settles the font family, the size of the largest headings and the
 * height of the app bar. These are plain constants, so nothing here reacts to a change while the
 * application runs.
 */
import type { TextStyle } from 'react-native';

const isIos = process.env.EXPO_OS === 'ios';

// iOS draws its own font when none is named; in the browser the system's stands in until ours is
// there.
const fontFamily = { android: 'Inter', ios: undefined, web: 'Inter, System' }[
  process.env.EXPO_OS as 'android' | 'ios' | 'web'
];

/**
 * Several names share one value, as RED, DEEP_CARMINE_PINK and HOT_WATER_COLOR do, so changing one
 * leaves the others behind. LIGHT_ORANGE is CARROT_ORANGE with an alpha byte: 0x26 of 255 is about
 * 15 % opaque.
 */
export const colors = {
  WHITE: '#FFFFFF',
  BLACK: '#000000',
  GRAYISH_BLUE: '#3C4B57',
  SMOKY_WHITE: '#F7F7F7',
  SMOKY_WHITE_1: '#EBEBEB',
  SIGNAL_BLACK: '#333333',
  CARROT_ORANGE: '#F15922',
  FERN_CRAIOLA: '#6AB971',
  DEEP_CARMINE_PINK: '#EF3A3A',
  GAINSBOROUGH: '#E0E0E0',
  SILVER: '#C4C4C4',
  DIM_GRAY: '#999999',
  HW_PURPLE: '#A02954',
  OTHERS_SERVICES: '#9061F3',
  HEAT_SERVICES: '#FF7B01',
  TBO_SERVICES: '#25BB73',
  WHITE_ORANGE: '#FFF7F0',
  BROWN: '#7C4E25',
  SILVER_GRAY: '#8997A0',
  SLATE_GRAY: '#657480',
  MAIN_GRAY: '#F4F4F4',
  LIGHT_ORANGE: '#F1592226',
  RED: '#EF3A3A',
  DARK_MINT: '#25BB73',
  ELECTRICITY_COLOR: '#FFC700',
  HOT_WATER_COLOR: '#EF3A3A',
  COLD_WATER_COLOR: '#74C5FF',
  LIGHT_GRAY: '#92969A',
  WHITE_3: '#F3F3F3',
  BLACK_69: '#696969',
  SOCIAL_VK_COLOR: '#4273AA',
  SOCIAL_OK_COLOR: '#FE7A00',
  BLUE: '#1B93E9',
  GREEN_ENERGY_MAIN: '#0BA508',
  GREEN_ENERGY_LIGHT: '#B8E8B7',
} as const;

/** Of a meter's tariff zones, in their order. */
export const zoneColors = [colors.CARROT_ORANGE, colors.SLATE_GRAY, colors.SIGNAL_BLACK];

/** Letters on white take these shades: the colours themselves are too pale to read. */
export const inks = {
  ORANGE: '#C63F0C',
  GREEN: '#2E7D36',
  RED: '#D32626',
  BLUE: '#1570C8',
  GRAY: '#757575',
} as const;

/**
 * `satisfies` checks the object against `TextStyle` but keeps its narrower type, so every size and
 * line height stays a plain number for callers that calculate with them.
 */
const text = (
  fontSize: number,
  lineHeight: number,
  letterSpacing: number,
  fontWeight: '400' | '600' | '700' = '400',
) =>
  ({
    fontFamily,
    fontSize,
    fontWeight,
    letterSpacing,
    lineHeight,
  }) satisfies TextStyle;

/**
 * Where the size depends on the platform, the line height does not: FONT_H1 is 40 or 37 points
 * high in the same 48-point line, so blocks of text keep their height.
 */
export const fonts = {
  FONT_LT: text(isIos ? 34 : 32, 41, 0.41, '700'),
  FONT_C11: text(11, 13, 0.07),
  FONT_C12: text(12, 15, -0.08),
  FONT_C13: text(13, 18, -0.08),
  FONT_C14: text(14, 20, -0.08),
  FONT_B13: text(13, 18, -0.08, '600'),
  FONT_T10: text(10, 13, 0.07, '600'),
  FONT_H3: text(22, 28, 0.35, '700'),
  FONT_H31: text(22, 28, 0.35),
  FONT_B20: text(20, 25, 0.38, '700'),
  FONT_B20R: text(20, 25, 0.38),
  FONT_T11: text(11, 13, 0.07, '600'),
  FONT_B15S: text(15, 20, -0.24, '600'),
  FONT_B15R: text(15, 20, -0.24),
  FONT_B17S: text(17, 22, -0.41, '600'),
  FONT_R18: text(18, 25, -0.24),
  FONT_R18B: text(18, 25, -0.24, '700'),
  FONT_R17: text(17, 22, -0.41),
  FONT_R15: text(15, 21, -0.24),
  FONT_B17R: text(17, 22, -0.41),
  FONT_B28R: text(28, 34, 0),
  FONT_H1: text(isIos ? 40 : 37, 48, 0.41, '700'),
  FONT_H2: text(isIos ? 33 : 30, 40, 0.41, '700'),
  FONT_H1R: text(40, 48, 0.41),
};

/**
 * Other measures are derived from these: the grip of `StopSheet` is TOUCH - 16, that is 28 points
 * high.
 */
export const layout = {
  PAGE_PADDING: 16,
  /** Side of the smallest area that a finger hits without aiming. */
  TOUCH: 44,
  APP_BAR_HEIGHT: isIos ? 44 : 56,
};
