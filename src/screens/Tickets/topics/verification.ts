import type { Topic } from './topic';

/** Sealing or a check of a meter: a free text, in the form that the office reads. */
export const verification: Topic<object> = { initial: {}, extraSlot: 'required' };
