export const digitsOf = (text: string) => text.replace(/\D/g, '');

/** A mobile number typed the domestic way gets "+7" for its 8; every other text stays as it is. */
export const withCountryCode = (text: string) =>
  /^8([\s()-]*\d){10}$/.test(text) ? `+7${text.slice(1)}` : text;

/** "+79121234567", as the server takes a number that was typed under a mask; nothing for none. */
export const phoneOf = (text: string) => text && `+${digitsOf(text)}`;
