/*
 * Edits the model, manufacturer and dates of a meter in a sheet. `MeterForm` starts from
 * `passportOf(item)`, and `changesIn` against that same passport gives what is sent. The text
 * typed to search for a model is kept apart from the chosen model, and saving needs the two to
 * agree. After a successful save the meters are fetched again and the dialog closes; after a
 * failure it stays as it was.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsRow } from '#/components/buttons/ButtonsRow';
import { InputDate } from '#/components/form/InputDate';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { useStillOpen } from '#/components/page/useStillOpen';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { MeterDeviceInfo } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import { validate } from '#/core/validation';
import { DeviceHits, useDeviceCatalogue } from '#/screens/Meters/deviceCatalogue';
import { openMeterAppeal } from '#/screens/Meters/OldDataNotice';
import { quietly } from '#/store/request';
import { fetchMeterDevices } from '#/store/slices/settings';
import { useAppDispatch } from '#/store/store';
import { changesIn, passportOf, passportRules, verifiedAfterRelease } from './meterPassport';

interface Props {
  /** The dialog is open while there is one. */
  item?: MeterDeviceInfo;
  /** To which an appeal about the meter belongs. */
  accountId?: Id;
  /**
   * Called by the sheet, by the cancel button, before an appeal is opened and after a successful
   * save.
   */
  onClose: () => void;
}

/** Corrects the passport of a meter. */
export const ChangeMeterDataModal = ({ item, onClose, ...form }: Props) => (
  <Sheet
    visible={!!item}
    onClose={onClose}
    title={item && `Изменение данных по прибору учёта №${item.number}`}
  >
    {item && <MeterForm {...form} item={item} onClose={onClose} />}
  </Sheet>
);

/**
 * Mounted only while there is an item, so after the dialog has been closed the next opening starts
 * with new state.
 */
function MeterForm({ item, accountId, onClose }: Props & { item: MeterDeviceInfo }) {
  const dispatch = useAppDispatch();
  const isStillOpen = useStillOpen();
  const saved = passportOf(item);
  // The last manufacturer picked from a list, at first the saved one. Typing in the field does not
  // alter it, so the catalogue hook gets the typed and the chosen name separately.
  const [chosenMaker, setChosenMaker] = useState(saved.manufacturer);

  const { values, errors, busy, change, text, submit } = useForm({
    // What is typed to find a model counts only once one of the catalogue is chosen.
    values: { typedModel: saved.model, ...saved },
    rules: passportRules,
    onSubmit: async (passport) => {
      // `canSave` is declared further down, which works because submitting happens after the
      // render has set it. This callback must not be called during the render.
      if (!canSave) return;
      const parameters = changesIn(passport, saved);
      try {
        await KvApi.updateMeterDeviceInfo({ meterId: item.id, parameters });
      } catch (error) {
        // Leaves before the refresh and the closing, so the customer can try again with the same
        // input.
        return showFailure(error, tryLater());
      }
      // Not awaited: the dialog closes without waiting for the new list.
      quietly(dispatch(fetchMeterDevices()));
      // The customer may have closed the dialog while the request ran. Asking only after the
      // `await` keeps a late answer from calling `onClose` a second time.
      if (isStillOpen()) onClose();
    },
  });
  // Needs a difference from the saved passport, a search text equal to the chosen model, and
  // values that pass the rules. If 'ABC' was chosen and the text is then cut to 'AB', saving is
  // off until a model is chosen again or the text is restored.
  const canSave =
    changesIn(values, saved).length > 0 &&
    values.typedModel === values.model &&
    Object.keys(validate(values, passportRules)).length === 0;
  // Depends on two fields: it is told whichever of them is changed.
  const tooEarly = validate(values, { verification_date: [verifiedAfterRelease] });

  // `models` stays undefined while the hook has no result, so the line offering an appeal appears
  // only for a search that really came back empty. `makers` needs no such distinction and falls
  // back to an empty list.
  const { models } = useDeviceCatalogue(values.typedModel, values.model) ?? {};
  const { makers = [] } = useDeviceCatalogue(values.manufacturer, chosenMaker) ?? {};
  // Sets the state and the form field together, so that the typed and the chosen manufacturer
  // agree after a choice.
  const chooseMaker = (manufacturer: string) => {
    setChosenMaker(manufacturer);
    change({ manufacturer });
  };

  // An emptied model gets its own message only if the meter had one saved. The verification date
  // shows `tooEarly` ahead of the form's own error. Serial number and verification period come
  // straight from `item`, and their handlers do nothing because the fields are not editable.
  return (
    <View role="form" style={styles.form}>
      <InputText
        {...text('typedModel')}
        title="Модель"
        placeholder="Введите модель ПУ"
        error={!values.typedModel && saved.model ? 'Введите модель' : errors.typedModel}
        editable={!busy}
      />
      {models?.length === 0 && (
        <Text
          role="link"
          style={styles.caption}
          onPress={() => {
            // The dialog is closed first, then the appeal about this meter opens; edits made so
            // far are not sent.
            onClose();
            openMeterAppeal(accountId, item.id);
          }}
        >
          Модель не найдена. Нажмите чтобы создать <Text style={styles.link}>обращение</Text>
        </Text>
      )}
      <DeviceHits
        title="Выберите модель из списка:"
        hits={models?.map(({ model_descr: model, manufacturer_descr }) => ({
          name: model,
          // A model brings its manufacturer with it, replacing whatever stood in that field.
          // `typedModel` and `model` must be set to the same text, otherwise `canSave` stays
          // false.
          choose: () => {
            chooseMaker(manufacturer_descr);
            change({ typedModel: model, model });
          },
        }))}
      />
      <InputText {...text('manufacturer')} title="Производитель" required editable={!busy} />
      <DeviceHits
        title="Выберите производителя из списка:"
        hits={makers.map((name) => ({ name, choose: () => chooseMaker(name) }))}
      />
      <InputText
        title="Серийный номер"
        placeholder="Введите серийный номер ПУ"
        value={item.number}
        onChangeText={() => {}}
        editable={false}
      />
      <InputDate
        {...text('release_date')}
        title="Дата выпуска"
        placeholder="Введите дату выпуска ПУ"
        editable={!busy}
      />
      <InputDate
        {...text('verification_date')}
        title="Дата последней поверки"
        placeholder="Введите дату последней поверки ПУ"
        error={tooEarly.verification_date ?? errors.verification_date}
        editable={!busy}
      />
      <InputDate
        title="Срок поверки"
        placeholder="Введите срок поверки ПУ"
        value={item.verification_period ?? ''}
        onChangeText={() => {}}
        editable={false}
      />
      <ButtonsRow style={styles.buttons}>
        <Button inverted title="Отмена" disabled={busy} onPress={onClose} />
        <Button title="Сохранить" disabled={!canSave} isLoading={busy} onPress={submit} />
      </ButtonsRow>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: layout.PAGE_PADDING },
  caption: { ...fonts.FONT_C14, paddingTop: 12, color: colors.BLACK_69 },
  link: { color: inks.ORANGE },
  buttons: { marginTop: 24 },
});
