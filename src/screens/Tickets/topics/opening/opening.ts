/*
 * Ties the form, the checks, the texts and the document slots of this topic into the one object
 * that describes it.
 */
import { isPhoneComplete } from '../../appealChecks';
import type { Topic } from '../topic';
import { OpeningForm } from './OpeningForm';
import {
  checkOpening,
  emptyOpening,
  type Opening,
  openingSlots,
  openingSummary,
  openingText,
  takesAnotherNumber,
} from './property';
import { RegistrationPhone } from './RegistrationPhone';

/** A personal account for a property that has none in this customer's name. */
export const opening: Topic<Opening> = {
  initial: emptyOpening,
  Form: OpeningForm,
  check: checkOpening,
  text: openingText,
  summary: openingSummary,
  slots: openingSlots,
  extraSlot: 'optional',
  isForNewAccount: true,
  Ending: RegistrationPhone,
  // The number is checked only if another one is to be used; otherwise the result is false, and a
  // half-typed number left in the value does no harm.
  checkEnding: (value, context) => ({
    register_on_another_number:
      takesAnotherNumber(value, context) &&
      !isPhoneComplete(value.register_on_another_number) &&
      'Некорректный номер',
  }),
};
