/*
 * Shows the appeal as titled blocks for a last check and collects the consents. The topic, the
 * text or the topic's own blocks, and the personal data all become rows of title and value, which
 * Block draws, leaving out those without a value. Whether there is a sign-in attempt, an entity or
 * a new account decides which rows and consents appear. The comment and the consents remain
 * editable and write to the same form that the rows are read from.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import type { Attachment } from '#/components/form/attachments';
import { InputCheckBox } from '#/components/form/InputChoice';
import { InputField } from '#/components/form/InputField';
import { PolicyCheckBox } from '#/components/page/PolicyLink';
import { FileLabel } from '#/components/rows/FileLabel';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { AccountObject } from '#/core/api/records';
import { holdTogether } from '#/core/holdTogether';
import { openPicked } from '#/platform/files';
import { type Appeal, fullNameOf, type Occasion, serviceOf, writtenText } from './appeal';
import type { FormPart } from './formPart';
import { MessageField } from './TextStep';
import type { SummaryBlock } from './topics/topic';

/**
 * The name is both the caption and the React key, so two slots shown together must not share one.
 */
interface SlotFiles {
  name: string;
  files: Attachment[];
}

interface Props {
  form: FormPart<Appeal>;
  occasion: Occasion;
  object?: AccountObject;
  /** Of the account's owner. */
  birthday?: string;
  /**
   * Adds a comment field near the end. It edits the form's message, the same field that the text
   * step fills.
   */
  hasTopic: boolean;
  /** What the topic's form holds; without any, the text stands here. */
  blocks?: SummaryBlock[];
  /**
   * Leaves out the account number and address, and shows the applicant's name in one line even
   * when there was a sign-in attempt.
   */
  isForNewAccount?: boolean;
  /**
   * Only files that have got an id are listed. A slot with none of them is dropped, name included,
   * but the header of the block stays as long as there is any slot.
   */
  slots: SlotFiles[];
  /** The topic's own fields at the end. */
  ending?: ReactNode;
}

/** The whole appeal once more, and what the customer has to agree to. */
export function SummaryStep(props: Props) {
  const { form, occasion, object, birthday, hasTopic, blocks, isForNewAccount, slots, ending } =
    props;
  const appeal = form.value;
  // With an attempt the topic block is left out altogether, and the person is shown by parts
  // unless the appeal is for a new account.
  const { attempt, isEntity } = occasion;
  return (
    <>
      {!attempt && (
        <Block
          header="Тематика обращения"
          rows={[
            { title: 'Тема обращения', value: appeal.category?.name },
            { title: 'Причина обращения', value: appeal.reason?.name },
            { title: 'Услуга', value: serviceOf(occasion, appeal)?.name },
            ...(isForNewAccount
              ? []
              : [
                  {
                    title: isEntity ? 'Номер договора' : 'Лицевой счет объекта',
                    value: appeal.account.number,
                  },
                  { title: 'Адрес объекта', value: object?.address },
                ]),
          ]}
        />
      )}
      {(blocks ?? [{ header: 'Текст обращения', rows: [{ value: writtenText(appeal) }] }]).map(
        (block, index) => (
          <Block key={index} {...block} />
        ),
      )}
      <Block
        header="Личные данные"
        rows={personRows(appeal, !!attempt && !isForNewAccount, birthday)}
      />
      {slots.length > 0 && (
        <Block header="Добавленные файлы" rows={[]}>
          {slots
            .map(({ name, files }) => ({ name, sent: files.filter(({ id }) => id !== undefined) }))
            .filter(({ sent }) => sent.length > 0)
            .map(({ name, sent }) => (
              <View key={name} style={styles.row}>
                <Text style={styles.title}>{name}</Text>
                {sent.map((file) => (
                  <Touchable key={file.key} role="link" onPress={() => openPicked(file)}>
                    <FileLabel file={file} color={inks.ORANGE} />
                  </Touchable>
                ))}
              </View>
            ))}
        </Block>
      )}
      {hasTopic && (
        <Block header="Комментарий" rows={[]}>
          <MessageField form={form} />
        </Block>
      )}
      {ending}
      <Consents form={form} isEntity={isEntity} />
    </>
  );
}

/**
 * By parts, the name takes three rows and the region is added; otherwise the full name is a single
 * row. Missing values may stay in the list, as Block drops them: without a patronymic there is
 * simply no such row.
 */
function personRows(appeal: Appeal, isByParts: boolean, birthday?: string): SummaryBlock['rows'] {
  // The birthday belongs to the account's owner, so it is shown only if the applicant's data come
  // from the profile. For any other applicant the value becomes false, and the row disappears.
  const { applicant, surname, name, patronymic, branch, phone, email, status } = appeal;
  return [
    ...(isByParts
      ? [
          { title: 'Фамилия заявителя', value: surname },
          { title: 'Имя заявителя', value: name },
          { title: 'Отчество заявителя', value: patronymic },
          { title: 'Регион', value: branch?.title },
        ]
      : [{ title: 'ФИО заявителя', value: fullNameOf(appeal) }]),
    { title: 'Телефон', value: phone },
    { title: 'Email', value: email },
    { title: 'Статус заявителя', value: status },
    { title: 'Дата рождения', value: applicant === 'Данные профиля' && birthday },
  ];
}

/**
 * Drops rows whose value is falsy: undefined, null, false, an empty string, but also the number 0,
 * which would have to come as text to be shown. A header is drawn even if no row is left. Without
 * a header the block gets a line on top and reads as part of the one before.
 */
const Block = ({ header, rows, children }: SummaryBlock & { children?: ReactNode }) => (
  <View style={!header && styles.continued}>
    {!!header && (
      <Text role="heading" style={styles.header}>
        {header}
      </Text>
    )}
    {rows
      .filter(({ value }) => value)
      .map(({ title, value }, index) => (
        <View key={index} style={styles.row}>
          {!!title && <Text style={styles.title}>{title}</Text>}
          <Text style={styles.value}>{holdTogether(String(value))}</Text>
        </View>
      ))}
    {children}
  </View>
);

/**
 * An entity is asked only about the newsletter; a household also gets the personal data consent
 * and the confirmation that its details are correct.
 */
function Consents({ form, isEntity }: { form: FormPart<Appeal>; isEntity: boolean }) {
  // Called as a function and not used as a component: a component defined in here would be a new
  // type at each render, and React would mount its boxes anew.
  const consent = (
    name: 'agreement' | 'personalDataAgreement' | 'newsSub',
    title: string,
    CheckBox: typeof PolicyCheckBox = InputCheckBox,
  ) => {
    // The name ties everything together: it selects the error and ref, the value shown and the key
    // that is changed, so one box never touches another's consent.
    const { error, fieldRef } = form.field(name);
    return (
      <InputField fieldRef={fieldRef} error={error} containerStyle={styles.box}>
        <CheckBox
          value={form.value[name]}
          title={title}
          onValueChange={(value) => form.change({ [name]: value })}
        />
      </InputField>
    );
  };
  return (
    <View style={styles.consents}>
      {!isEntity &&
        consent(
          'personalDataAgreement',
          'Я предоставляю персональные данные и соглашаюсь с обработкой моих персональных данных АО «Корвилан» в соответствии с',
          PolicyCheckBox,
        )}
      {consent(
        'newsSub',
        'Желаю получать информационные и рекламные сообщения об акциях и сервисах компании',
      )}
      {!isEntity &&
        consent('agreement', 'Подтверждаю полноту и достоверность указанных мною сведений')}
    </View>
  );
}

/**
 * The header's negative margin cancels the page's side padding, so its background reaches the
 * edges, and its own padding brings the text back in line. This holds only inside a container
 * padded by the same PAGE_PADDING.
 */
const styles = StyleSheet.create({
  header: {
    ...fonts.FONT_B13,
    marginTop: 16,
    marginHorizontal: -layout.PAGE_PADDING,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingVertical: 8,
    backgroundColor: colors.MAIN_GRAY,
    color: colors.SIGNAL_BLACK,
  },
  // More of the same kind as the block above.
  continued: { marginTop: 16, borderTopWidth: 2, borderTopColor: colors.MAIN_GRAY },
  row: { marginTop: 12 },
  title: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  value: { ...fonts.FONT_B17R, color: colors.SIGNAL_BLACK },
  consents: { gap: 16, marginTop: 24 },
  box: { marginTop: 0 },
});
