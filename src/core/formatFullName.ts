/*
 * Joins surname and name with a space, leaving out an empty one.
 */
import type { ClientProfile } from './api/records';

export const formatFullName = ({ surname, name }: ClientProfile) =>
  [surname, name].filter(Boolean).join(' ');
