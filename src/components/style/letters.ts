import { createContext, use } from 'react';

/**
 * How much larger than usual the customer wants letters on a phone; browsers enlarge whole pages.
 * What is drawn around a text grows with it.
 */
export const LetterScale = createContext(1);

export const useLetterScale = () => use(LetterScale);

/** What otherwise stands side by side goes below. */
export const useLargeLetters = () => useLetterScale() > 1.25;
