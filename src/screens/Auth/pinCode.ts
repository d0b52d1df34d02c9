/**
 * Holds the PIN's length and two messages as plain constants.
 */
export const PIN_LENGTH = 4;

export const ENTER_PIN = 'Введите пин-код';
export const WRONG_PIN = 'Неверный пин-код';
