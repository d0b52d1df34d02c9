import { colors } from '#/components/style/theme';

/** The lock is dark; the pages that set or ask a PIN inside the application are light. */
export const pinLooks = {
  dark: {
    background: colors.SLATE_GRAY,
    ink: colors.WHITE,
    error: colors.WHITE,
    ring: colors.WHITE,
    key: 'rgba(255, 255, 255, 0.16)',
    pressedKey: 'rgba(255, 255, 255, 0.36)',
  },
  light: {
    background: colors.WHITE,
    ink: colors.SIGNAL_BLACK,
    error: colors.RED,
    ring: colors.SIGNAL_BLACK,
    key: colors.MAIN_GRAY,
    pressedKey: colors.GAINSBOROUGH,
  },
};

export type PinLook = (typeof pinLooks)[keyof typeof pinLooks];
