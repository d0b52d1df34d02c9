/*
 * Holds the readings of one meter from the customer's typing to the server's answer. What the form
 * shows comes from the draft in the store if draftFor yields one, otherwise from the device, and
 * each keystroke writes the whole set back as an unsent draft. A press on submit checks the
 * values, sends them, marks the draft as sent and only then calls onSent. Errors, input handles
 * and the busy flag live in the hook and vanish with the page, while the draft stays.
 */
import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { useStillOpen } from '#/components/page/useStillOpen';
import { EventsService } from '#/core/analytics';
import type { MeterDevice, Zone } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import type { MeterPlace } from '#/store/slices/account/meters';
import { keepDraft, type TypedReadings } from '#/store/slices/readings';
import { useAppDispatch, useAppSelector } from '#/store/store';
import {
  checkReadings,
  draftFor,
  type Readings,
  stampAfter,
  stampOf,
  valuesOf,
  zonesOf,
} from './readingForm';
import { sendReadings, tellSuccess } from './sendReadings';

/**
 * The readings typed for one meter. They are kept in the store until the server has them, whatever
 * happens to the page in between.
 */
export function useReadingForm(device: MeterDevice, place: MeterPlace, onSent: () => void) {
  const dispatch = useAppDispatch();
  const stored = useAppSelector((state) => state.readings.drafts[device.id]);
  const [errors, setErrors] = useState<TypedReadings>({});
  const inputs = useRef<{ [Z in Zone]?: TextInputInstance | null }>({});
  // A ref, not state: a second press can come before a new render, and it has to see the flag at
  // once.
  const isBusy = useRef(false);
  const isStillOpen = useStillOpen();

  const zones = zonesOf(device);
  const draft = draftFor(device, stored);
  // An existing draft keeps the stamps it already has; a new one begins with the device's present
  // stamp.
  const stamps = draft?.stamps ?? [stampOf(device)];
  const values = valuesOf(device, draft);
  // The draft outranks the device: after edit the device may still say 'sent' while the draft says
  // otherwise.
  const isSent = draft ? draft.isSent : device.status === 'sent';

  const keep = (typed: TypedReadings) =>
    dispatch(keepDraft({ id: device.id, values: typed, stamps, isSent: false }));

  /** The customer may correct what was sent before the server shows it. */
  const keepSent = (sent: Readings) =>
    dispatch(
      keepDraft({
        id: device.id,
        values: sent,
        stamps: [...stamps, stampAfter(device, sent)],
        isSent: true,
      }),
    );

  const focus = (zone: Zone) => inputs.current[zone]?.focus();

  const change = (zone: Zone, text: string) => {
    setErrors({ ...errors, [zone]: undefined });
    keep({ ...values, [zone]: text });
  };

  const showErrors = (found: TypedReadings) => {
    setErrors(found);
    // The order of zones decides: with errors in the second and third zone, the second gets the
    // focus.
    const firstWrong = zones.find((zone) => found[zone]);
    if (firstWrong) focus(firstWrong);
  };

  const send = async () => {
    const checked = checkReadings(device, values);
    showErrors(checked.errors);
    // Keys are counted, not texts, so checkReadings has to leave out the zones that are in order.
    if (Object.keys(checked.errors).length) {
      return EventsService.sendEndedEvent('target_action_main', {
        result: false,
        error_code: 'send_error',
        error_message: JSON.stringify(checked.errors),
      });
    }
    const outcome = await dispatch(sendReadings(device, place, checked.readings));
    if (outcome.errors) {
      const refused = Object.values(outcome.errors).join('\n');
      // Whoever comes back from the lock finds the form gone.
      if (isStillOpen() || !refused) showErrors(outcome.errors);
      else showFailure(refused);
    }
    if (!outcome.isSent) return;
    // Stored before the message is shown, so the draft counts as sent even while the message is
    // still open.
    keepSent(checked.readings);
    await tellSuccess();
    onSent();
  };

  /** A second press while the first one is still being answered does nothing. */
  const submit = () => {
    if (isBusy.current) return;
    isBusy.current = true;
    send().finally(() => {
      isBusy.current = false;
    });
  };

  const edit = () => {
    // The same values again, but with isSent false, which turns a sent form back into a draft.
    keep(values);
    focus('t1');
  };

  return { zones, values, errors, isSent, inputs, change, focus, submit, edit };
}
