/** The hyphen of "р-н", "пр-т" or "6-ти". */
const HYPHEN = /-(?=[а-я]{1,2}(?![а-я]))/g;

/** Abbreviations are never parted by the end of a line. */
export const holdTogether = (text: string) => text.replace(HYPHEN, '-\u2060');
