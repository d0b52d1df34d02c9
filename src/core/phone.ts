export const digitsOf = (text: string) => text.replace(/\D/g, '');

/** "+79121234567", as the server takes a number that was typed under a mask; nothing for none. */
export const phoneOf = (text: string) => text && `+${digitsOf(text)}`;
