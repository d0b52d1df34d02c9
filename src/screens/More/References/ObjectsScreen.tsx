/*
 * Lists the customer's premises and shows one of them, with some of its lines editable. Both
 * screens read the same list in the settings slice through useObjects; the detail screen gets an
 * id and finds the object there. Editing works on a local copy, and whatever differs from the
 * stored data at the end is passed to the ticket screen as prefilled data. A table of sections
 * decides which lines appear, in what order and with which input.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsRow } from '#/components/buttons/ButtonsRow';
import { InputCount } from '#/components/form/InputCount';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { InfoRow } from '#/components/rows/InfoRow';
import { PageRow } from '#/components/rows/PageRow';
import { useLargeLetters } from '#/components/style/letters';
import { fonts, layout } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import type { MeteringObject } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import {
  AREA_PLACES,
  cookingTypes,
  livingSpaceError,
  type PremisesData,
  premisesData,
} from '#/core/premises';
import { fetchObjects } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * Shared by both screens, so that either can be the first to need the objects. They differ in
 * isRefreshed alone: the list passes true, the detail screen false.
 */
function useObjects(isRefreshed: boolean) {
  const dispatch = useAppDispatch();
  const objects = useAppSelector((state) => state.settings.meterObjects);
  const page = useLoaded(!!objects, () => dispatch(fetchObjects()), { isRefreshed });
  return { objects, page };
}

/** The household's premises as the company reckons with them. */
export function ObjectsScreen() {
  const { objects, page } = useObjects(true);
  return (
    <Page {...page} empty={objects?.length === 0 && 'У вас нет ни одного объекта учёта'}>
      {objects?.map(({ id, address }, index) => (
        <PageRow
          key={id}
          iconName="home"
          title={address}
          rightIconName="chevron-right"
          isLastElement={index === objects.length - 1}
          onPress={() => NavigationService.navigate('SettingsObjectDetail', { id, address })}
        />
      ))}
    </Page>
  );
}

export function ObjectDetailScreen() {
  const params = useParams('SettingsObjectDetail');
  const { objects, page } = useObjects(false);
  // Looked up again whenever the list changes, so the screen follows the store and not a copy made
  // when it was opened. A found object is shown whatever the state of the loading.
  const object = objects?.find(({ id }) => sameId(id, params.id));
  if (object) return <ObjectDetail object={object} />;
  // Reached only without a matching object, which is why the text for the empty page needs no
  // condition here.
  return <Page {...page} empty="Этого объекта больше нет в личном кабинете" />;
}

interface Line {
  /**
   * Used to read the value from the object, as the key of the rendered line and, for an editable
   * line, as the name under which a change is collected.
   */
  name: keyof MeteringObject;
  title: string;
  /** Others can only be read. */
  input?: 'count' | 'area' | 'cooking';
}

/**
 * Sections and lines appear in this order. A line without input remains plain text while the rest
 * is edited. To make another one editable, its name must also be a key of PremisesData, since
 * Field reads and writes the value under that name.
 */
const sections: { title: string; lines: Line[] }[] = [
  {
    title: 'Прописанные и проживающие',
    lines: [
      { name: 'prescribed_number', title: 'Количество прописанных:', input: 'count' },
      { name: 'living_number', title: 'Количество проживающих:', input: 'count' },
      { name: 'owners_number', title: 'Количество собственников:', input: 'count' },
      { name: 'absents_number', title: 'Количество временно отсутствующих:' },
    ],
  },
  {
    title: 'Площадь',
    lines: [
      { name: 'total_space', title: 'Общая площадь, м²:', input: 'area' },
      { name: 'living_space', title: 'Жилая площадь, м²:', input: 'area' },
      { name: 'common_space', title: 'Площадь мест общего пользования, м²:' },
    ],
  },
  {
    title: 'Информация об объекте',
    lines: [
      { name: 'object_type', title: 'Тип объекта:' },
      { name: 'ownership_type', title: 'Вид собственности:' },
      { name: 'livability_type', title: 'Благоустройство:' },
      { name: 'cooking_type', title: 'Кухня:', input: 'cooking' },
    ],
  },
];

/** Nothing is saved from here: the changes become an appeal, which asks for the proofs. */
function ObjectDetail({ object }: { object: MeteringObject }) {
  // The selector gives undefined when the account slice has no object with this id. The appeal is
  // then opened without an account id.
  const accounts = useAppSelector(
    (state) => state.account.objects.find(({ id }) => sameId(id, object.id))?.accounts,
  );
  // Worked out on each render from the current object. It serves both as the starting copy for
  // editing and as the base for comparison in save.
  const stored = premisesData(object);
  // Undefined while the page is only being read, so this one value holds both the mode and the
  // draft. Cancelling simply drops it.
  const [edited, setEdited] = useState<PremisesData>();
  const isEditing = edited !== undefined;
  const isColumn = useLargeLetters();
  // Checked on every change of the draft. The error is shown at the living space line and also
  // disables the save button, even if another field was the last one touched.
  const error = edited && livingSpaceError(edited);

  const save = () => {
    // Leaves editing at once, yet the lines below still see the draft: the setter affects the next
    // render, not the constant captured by this call.
    setEdited(undefined);
    // Keeps only the fields that differ from the stored ones. If living_number goes from '2' to
    // '3' and nothing else is touched, changes becomes [['living_number', '3']] and the appeal
    // receives { living_number: '3' }. A value typed and then put back is not sent.
    const changes = Object.entries(edited ?? {}).filter(
      ([name, value]) => value !== stored[name as keyof PremisesData],
    );
    // Saving an untouched draft just closes the editing, without opening an appeal.
    if (!changes.length) return;
    NavigationService.navigate('TicketCreate', {
      id: accounts?.[0]?.id,
      categoryCode: 'operations_personal_account',
      subcategoryCode: 'account_change_object_data',
      prefilledData: { changes: Object.fromEntries(changes) },
    });
  };

  // Any section's edit button starts editing for the whole page, and then all these buttons
  // disappear in favour of the footer. A common_space of '-' hides its line altogether. With large
  // letters the header loses its row layout, and the button moves below the title.
  return (
    <Page
      footer={
        isEditing && (
          <ButtonsRow>
            <Button title="Сохранить" disabled={!!error} onPress={save} />
            <Button inverted title="Отмена" onPress={() => setEdited(undefined)} />
          </ButtonsRow>
        )
      }
    >
      {sections.map(({ title, lines }) => (
        <View key={title}>
          <View style={!isColumn && styles.header}>
            <View style={!isColumn && styles.title}>
              <PageContentTitle title={title} />
            </View>
            {!isEditing && (
              <Button
                inverted
                title="Редактировать"
                onPress={() => setEdited(stored)}
                style={isColumn ? styles.editBelow : styles.edit}
                titleStyle={fonts.FONT_B15S}
              />
            )}
          </View>
          <View style={styles.lines}>
            {lines
              .filter(({ name }) => name !== 'common_space' || object[name] !== '-')
              .map((line) =>
                edited && line.input ? (
                  <Field
                    key={line.name}
                    line={line}
                    data={edited}
                    onChange={(changed) => setEdited({ ...edited, ...changed })}
                    error={line.name === 'living_space' ? error : undefined}
                  />
                ) : (
                  <InfoRow
                    key={line.name}
                    title={line.title}
                    body={String(object[line.name] ?? '')}
                  />
                ),
              )}
          </View>
        </View>
      ))}
    </Page>
  );
}

interface FieldProps {
  line: Line;
  data: PremisesData;
  onChange: (changed: Partial<PremisesData>) => void;
  error?: string;
}

function Field({ line: { input, title, ...line }, data, onChange, error }: FieldProps) {
  // The cast is needed because Line allows any key of MeteringObject. It holds as long as only
  // lines with an input are rendered through Field and their names exist in PremisesData; the
  // compiler doesn't check this.
  const name = line.name as keyof PremisesData;
  const value = data[name];
  // Reports just the one field. The parent merges it into the draft, so the other fields keep
  // their values.
  const put = (text: string) => onChange({ [name]: text });
  const field = { title, value, onChangeText: put, error, containerStyle: styles.field };
  if (input === 'count') return <InputCount {...field} />;
  if (input === 'area') return <InputDecimal {...field} places={AREA_PLACES} />;
  // What remains is 'cooking'. A new kind of input needs its own branch above, or it would end up
  // in this picker with the cooking types.
  return (
    <InputPicker
      title={title}
      placeholder="Выберите тип пищеприготовления"
      data={cookingTypes}
      value={value}
      onChange={put}
      containerStyle={styles.field}
    />
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  // On the line of the title.
  edit: { minHeight: layout.TOUCH, marginTop: 6 },
  editBelow: { alignSelf: 'flex-start' },
  title: { flex: 1 },
  lines: { padding: layout.PAGE_PADDING, paddingBottom: 0 },
  field: { marginTop: 0, marginBottom: layout.PAGE_PADDING },
});
