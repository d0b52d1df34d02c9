/*
 * Draws the form for one meter, with a field for each tariff zone, and sends what is typed. The
 * typed values, errors, inputs and sending come from `useReadingForm`; this component adds what
 * depends on the meter's status and the warning of an unusual consumption. A closed or blocked
 * meter keeps its fields in view but locked, and has no button. Once the readings are sent, the
 * button offers to edit them instead.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { colors, fonts, layout, zoneColors } from '#/components/style/theme';
import type { MeterDevice, Zone } from '#/core/api/records';
import type { MeterPlace } from '#/store/slices/account/meters';
import type { TypedReadings } from '#/store/slices/readings';
import { consumptionOf, isExcessive, type Readings, zoneTitle } from './readingForm';
import { useReadingForm } from './useReadingForm';
import { VerificationNotice } from './VerificationNotice';
import { ZoneField } from './ZoneField';

const EXCESS =
  'Уважаемый клиент! Объем потребления за период превышает средний расход в предыдущие периоды. Проверьте введенные показания';

interface Props {
  device: MeterDevice;
  place: MeterPlace;
  /** What an organisation used in the period before. */
  previous?: Readings;
  /** Takes the keyboard when the page comes into sight. */
  isFirst?: boolean;
  /** The readings were accepted and the customer knows it. */
  onSent: () => void;
}

/** The reading form of one meter. */
export function MeterSendingComponent({ device, place, previous, isFirst, onSent }: Props) {
  const { status, accepted, current, unit } = device;
  const form = useReadingForm(device, place, onSent);
  // The text at which the customer closed the warning, by zone. It is the text and not a flag, so
  // a changed reading is checked anew: closed at 500, the warning returns at 510 if that is
  // excessive too.
  const [checked, setChecked] = useState<TypedReadings>({});
  // A meter with sent readings is not locked, so they can still be corrected.
  const isLocked = status === 'closed' || status === 'blocked';

  const isFocused = useIsFocused();
  // As an effect event it sees the latest form without making the effect depend on it, so typing
  // does not move the focus back. A first field that already has a value is left alone.
  const takeKeyboard = useEffectEvent(() => {
    if (isFirst && !isLocked && !form.values.t1) form.focus('t1');
  });
  // Runs when the form appears and whenever the screen regains focus, for instance on return from
  // another screen.
  useEffect(() => {
    if (isFocused) takeKeyboard();
  }, [isFocused]);

  // A locked field tells why it is locked. After sending, the hint is the value that was sent; if
  // that is missing or empty, the usual request to type one stands in for it.
  const placeholderOf = (zone: Zone) => {
    if (status === 'closed') return 'Период передачи еще не начался';
    if (status === 'blocked') return 'Вышел срок поверки';
    return (status === 'sent' && current?.[`${zone}_formatted`]) || 'Введите новые показания';
  };

  return (
    <View role="group" aria-label={`Показания счетчика №${device.number}`} style={styles.form}>
      <VerificationNotice
        accountId={place.account_id}
        title={device.error_period_text}
        text={device.error_period}
      />
      {accepted && (
        <Text style={styles.caption}>
          {`Последние показания от ${accepted.date || '-'}, учтённые в счёте${unit ? ` (${unit})` : ''}`}
        </Text>
      )}
      {form.zones.map((zone, index) => {
        const text = form.values[zone] ?? '';
        // Worked out from the text at each render, so the consumption and the warning follow the
        // typing and do not wait for sending.
        const consumed = consumptionOf(device, zone, text);
        // Undefined for the last zone. With two zones, the return key moves from the first field
        // to the second, and there it sends the form.
        const next = form.zones[index + 1];
        return (
          <View key={zone}>
            <ZoneField
              title={zoneTitle(device, zone)}
              color={zoneColors[index]}
              accepted={accepted && (accepted[`${zone}_formatted`] || '-')}
              unit={unit}
              consumed={consumed}
              error={form.errors[zone]}
              editable={!isLocked}
              placeholder={placeholderOf(zone)}
              value={text}
              onChangeText={(typed) => form.change(zone, typed)}
              inputRef={(input) => {
                // This function is new at each render, so React calls it with null and then with
                // the input again. Writing to a ref causes no further render, and null clears the
                // place of a field that is gone.
                form.inputs.current[zone] = input;
              }}
              returnKeyType={next ? 'next' : 'done'}
              onSubmitEditing={() => (next ? form.focus(next) : form.submit())}
            />
            {isExcessive(consumed, previous?.[zone]) && checked[zone] !== text && (
              <InfoMessage
                text={EXCESS}
                onCloseClick={() => setChecked({ ...checked, [zone]: text })}
                style={styles.excess}
              />
            )}
          </View>
        );
      })}
      {!isLocked &&
        (form.isSent ? (
          <Button inverted title="Редактировать" onPress={form.edit} />
        ) : (
          <Button title="Передать" onPress={form.submit} style={styles.send} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: layout.PAGE_PADDING, padding: layout.PAGE_PADDING, paddingTop: 0 },
  caption: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  send: { maxWidth: 440 },
  excess: { marginTop: 12, borderRadius: 8 },
});
