import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InputDate } from '#/components/form/InputDate';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { MeterDeviceInfo, MeterModel } from '#/core/api/records';
import { parseDate } from '#/core/dates';
import { checkDate } from '#/core/identityRules';
import { showFailure } from '#/core/showFailure';
import { type Rule, type Values, validate } from '#/core/validation';
import { openMeterAppeal } from '#/screens/Meters/OldDataNotice';
import { quietly } from '#/store/request';
import { fetchMeterDevices } from '#/store/slices/settings';
import { useAppDispatch } from '#/store/store';

interface Props {
  /** The dialog is open while there is one. */
  item?: MeterDeviceInfo;
  /** To which an appeal about the meter belongs. */
  accountId?: Id;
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

const SHORTEST_SEARCH = 4;
const SHOWN_HITS = 4;
const PAUSE = 1000;

/** What the catalogue of devices knows under a typed name, unless it's the one already chosen. */
function useCatalogue(name: string, chosen: string) {
  const [found, setFound] = useState<{ models: MeterModel[]; makers: string[] }>();
  const isSearched = name.length >= SHORTEST_SEARCH && name !== chosen;

  useEffect(() => {
    if (!isSearched) return;
    let isWanted = true;
    const search = async () => {
      const { model = [], manufacturer = [] } = (await KvApi.getMeterDevicesByName({ name }))
        .content;
      if (!isWanted) return;
      setFound({
        models: model.slice(0, SHOWN_HITS),
        makers: manufacturer.slice(0, SHOWN_HITS).map((maker) => maker.manufacturer_descr),
      });
    };
    // Without an answer the last hits stay.
    const timer = setTimeout(() => quietly(search()), PAUSE);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [name, isSearched]);

  return isSearched ? found : undefined;
}

const pastDate: Rule = { message: 'Некорректная дата', passes: (text) => checkDate(text).result };

const verifiedAfterRelease: Rule = {
  message: 'Дата последней поверки не может быть раньше даты выпуска',
  passes: (text, { release_date }) => {
    const released = parseDate(String(release_date));
    return !released || !parseDate(text)?.isBefore(released);
  },
};

const rules = {
  typedModel: [
    {
      message: 'Необходимо выбрать модель',
      passes: (text: string, values: Values) => text === values.model,
    },
  ],
  release_date: [pastDate],
  verification_date: [pastDate, verifiedAfterRelease],
};

/** The fields that are sent, in this order, when they have changed. */
const SENT = ['manufacturer', 'model', 'verification_date', 'release_date'] as const;

function MeterForm({ item, accountId, onClose }: Props & { item: MeterDeviceInfo }) {
  const dispatch = useAppDispatch();
  const { manufacturer = '', model = '', release_date = '', verification_date = '' } = item;
  const saved = { manufacturer, model, release_date, verification_date };
  const [chosenMaker, setChosenMaker] = useState(manufacturer);

  const save = async (record: typeof saved) => {
    if (!canSave) return;
    try {
      await KvApi.updateMeterDeviceInfo({ meterId: item.id, parameters: changesIn(record) });
    } catch (error) {
      return showFailure(
        error,
        'Произошла ошибка, пожалуйста, попробуйте ещё раз или повторите попытку позже',
      );
    }
    quietly(dispatch(fetchMeterDevices()));
    onClose();
  };
  const form = useForm({
    // What is typed to find a model counts only once one of the catalogue is chosen.
    values: { typedModel: model, ...saved },
    rules,
    onSubmit: save,
  });
  const { values, busy, change, field } = form;

  const changesIn = (record: typeof saved) =>
    SENT.filter((name) => record[name] !== saved[name]).map((name) => ({ [name]: record[name] }));
  const wrong = validate(values, rules);
  const canSave =
    changesIn(values).length > 0 &&
    values.typedModel === values.model &&
    Object.keys(wrong).length === 0;

  const models = useCatalogue(values.typedModel, values.model)?.models;
  const makers = useCatalogue(values.manufacturer, chosenMaker)?.makers;

  const chooseMaker = (maker: string, chosen: Partial<typeof values> = {}) => {
    setChosenMaker(maker);
    change({ manufacturer: maker, ...chosen });
  };

  return (
    <View role="form" style={styles.form}>
      <InputText
        {...field('typedModel')}
        title="Модель"
        placeholder="Введите модель ПУ"
        error={!values.typedModel && model ? 'Введите модель' : form.errors.typedModel}
        editable={!busy}
      />
      {models?.length === 0 && (
        <Text
          role="link"
          style={styles.caption}
          onPress={() => {
            onClose();
            openMeterAppeal(accountId, item.id);
          }}
        >
          Модель не найдена. Нажмите чтобы создать <Text style={styles.link}>обращение</Text>
        </Text>
      )}
      <Hits
        title="Выберите модель из списка:"
        hits={models?.map(({ model_descr }) => model_descr)}
        onPress={(index) => {
          const hit = models?.[index];
          if (!hit) return;
          const { model_descr, manufacturer_descr } = hit;
          chooseMaker(manufacturer_descr, { typedModel: model_descr, model: model_descr });
        }}
      />
      <InputText {...field('manufacturer')} title="Производитель" required editable={!busy} />
      <Hits
        title="Выберите производителя из списка:"
        hits={makers}
        onPress={(index) => chooseMaker(makers?.[index] ?? '')}
      />
      <InputText
        title="Серийный номер"
        placeholder="Введите серийный номер ПУ"
        value={item.number}
        onChangeText={() => {}}
        editable={false}
      />
      <InputDate
        {...field('release_date')}
        title="Дата выпуска"
        placeholder="Введите дату выпуска ПУ"
        editable={!busy}
      />
      <InputDate
        {...field('verification_date')}
        title="Дата последней поверки"
        placeholder="Введите дату последней поверки ПУ"
        error={
          wrong.verification_date?.includes(verifiedAfterRelease.message)
            ? verifiedAfterRelease.message
            : form.errors.verification_date
        }
        editable={!busy}
      />
      <InputDate
        title="Срок поверки"
        placeholder="Введите срок поверки ПУ"
        value={item.verification_period ?? ''}
        onChangeText={() => {}}
        editable={false}
      />
      <View style={styles.buttons}>
        <Button inverted title="Отмена" disabled={busy} onPress={onClose} style={styles.button} />
        <Button
          title="Сохранить"
          disabled={!canSave}
          isLoading={busy}
          onPress={form.submit}
          style={styles.button}
        />
      </View>
    </View>
  );
}

interface HitsProps {
  title: string;
  hits?: string[];
  onPress: (index: number) => void;
}

/** What the catalogue offers for a typed name. */
function Hits({ title, hits = [], onPress }: HitsProps) {
  if (!hits.length) return null;
  return (
    <View>
      <Text style={styles.caption}>{title}</Text>
      {hits.map((hit, index) => (
        <PageRow
          // Several makers may use one name; none moves.
          key={index}
          title={hit}
          titleStyle={styles.link}
          isLastElement={index === hits.length - 1}
          onPress={() => onPress(index)}
          style={styles.hit}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: layout.PAGE_PADDING },
  caption: { ...fonts.FONT_C14, paddingTop: 12, color: colors.BLACK_69 },
  link: { color: inks.ORANGE },
  hit: { marginHorizontal: -layout.PAGE_PADDING },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 24 },
  button: { flex: 1 },
});
