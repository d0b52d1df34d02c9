/*
 * Asks the customer to confirm the readings, sends them under a loading overlay and turns a
 * refusal into messages by zone. The result has three forms: empty when the customer backs out,
 * isSent after success, errors after a failure. A failure doesn't reject, so callers must look at
 * the result. The message of success isn't shown from here; tellSuccess is there for the caller.
 */
import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService } from '#/core/analytics';
import { failureOf, fieldErrorsOf } from '#/core/api/failure';
import type { MeterDevice } from '#/core/api/records';
import { SUCCESS_METER_SEND_TEXT } from '#/core/constants';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { type MeterPlace, sendMeterDeviceMetrics } from '#/store/slices/account/meters';
import type { TypedReadings } from '#/store/slices/readings';
import type { Operation } from '#/store/types';
import { confirmationText, type Readings, zonesOf } from './readingForm';

/** Says under its zone what the server has against a reading, and everything else in an alert. */
async function explainRefusal(error: unknown, device: MeterDevice): Promise<TypedReadings> {
  const refused = fieldErrorsOf(error);
  // Only zones that the meter has are looked up. If the server objects to t3 alone on a meter with
  // two zones, the list stays empty and the alert below speaks instead.
  const errors = zonesOf(device).flatMap((zone) => {
    const message = refused[zone]?.[0];
    return message ? [[zone, message]] : [];
  });
  if (errors.length === 0) {
    const { code, message } = failureOf(error);
    EventsService.sendEndedEvent('target_action_send_meter', {
      result: false,
      error_code: code,
      error_message: message,
    });
    await showFailure(error);
  }
  // Empty after an alert, so the caller gets errors without any zone in it.
  return Object.fromEntries(errors);
}

/**
 * Sends the readings once the customer has confirmed them. Resolves with whether the server has
 * accepted them, or with what is wrong by zone.
 */
export const sendReadings =
  (
    device: MeterDevice,
    place: MeterPlace,
    readings: Readings,
  ): Operation<Promise<{ isSent?: boolean; errors?: TypedReadings }>> =>
  async (dispatch) => {
    // The answer is compared with the label of a button, so the two texts must change together. A
    // premise_id in the place selects the wording for organisations.
    const answer = await ask({
      title: 'Передача показаний',
      text: confirmationText(device, readings, 'premise_id' in place),
      buttons: ['Отменить', 'Передать'],
    });
    // Whatever else comes back, nothing is sent.
    if (answer !== 'Передать') return {};

    EventsService.setStartEvent('target_action_send_meter', { actionId: 'MtrSnd' });
    try {
      // The await keeps a rejection inside this try; a bare return of the promise would let it
      // pass the catch.
      await withLoading(() => dispatch(sendMeterDeviceMetrics(place, device.id, readings)));
    } catch (error) {
      return { errors: await explainRefusal(error, device) };
    }
    EventsService.sendEndedEvent('target_action_send_meter', { result: true });
    return { isSent: true };
  };

export const tellSuccess = () =>
  ask({
    title: 'Ваши показания успешно приняты.',
    text: SUCCESS_METER_SEND_TEXT,
    buttons: ['Ок'],
  });
