/** The hyphen of "р-н", "пр-т" or "6-ти". */
const HYPHEN = /-(?=[а-я]{1,2}(?![а-я]))/g;

/** "д. 5", "корп. 2" or "кв. 45" */
const NUMBERED = /((?:^|[^а-яё])[а-яё]{1,5}\.) (?=\d)/gi;

/** Abbreviations are parted by the end of a line neither in themselves nor from their number. */
export const holdTogether = (text: string) =>
  text.replace(HYPHEN, '-\u2060').replace(NUMBERED, '$1\u00a0');
