/** The hyphen of "р-н" or "пр-т". */
const HYPHEN = /-(?=[а-я]{1,2}(?![а-я]))/g;

/** Abbreviations in addresses are never parted by the end of a line. */
export const holdTogether = (text: string) => text.replace(HYPHEN, '-\u2060');
