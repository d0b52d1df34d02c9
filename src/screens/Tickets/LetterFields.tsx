/*
 * Draws the part that several letter forms share: the text, the documents to enclose, the file
 * input and the consent. It keeps no state, since the text's props and the attachments belong to
 * the calling form and each change goes back through them. All the files sit in the one place
 * named `files`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fileLimits, type useAttachments } from '#/components/form/attachments';
import { InputFile, type InputFileProps } from '#/components/form/InputFile';
import { InputText, type InputTextProps } from '#/components/form/InputText';
import { PolicyLink } from '#/components/page/PolicyLink';
import { colors, fonts, inks } from '#/components/style/theme';

/**
 * Breaks off in the middle of a sentence: a `PolicyLink` has to follow it, as it does in
 * `LetterFields`.
 */
export const LETTER_CONSENT =
  'Нажимая кнопку "Отправить", я предоставляю персональные данные и соглашаюсь с обработкой моих персональных данных АО «Корвилан» в соответствии с';

/**
 * The fixed props come after the spread, so a caller supplies the value and its handlers but can't
 * alter the title, the placeholder or the style.
 */
export const LetterText = (field: InputTextProps) => (
  <InputText
    {...field}
    title="Текст обращения"
    placeholder="Введите Ваш вопрос"
    required
    multiline
    style={styles.message}
  />
);

/**
 * An absent, null or empty `documents` hides the whole block. Its names also serve as React keys,
 * so they have to differ from one another.
 */
interface Props {
  message: InputTextProps;
  /**
   * `places` may be a checked copy, as the single-page appeal passes, while `add`, `remove` and
   * `repeat` still act on the original.
   */
  attachments: ReturnType<typeof useAttachments<'files'>>;
  /** How large the files may be, in words. */
  sizeLimit: string;
  /** What has to be attached. */
  documents?: string[] | null;
  /**
   * Handed on to `InputFile` as it is; the complaint form leaves it out.
   */
  fit?: InputFileProps['fit'];
}

/** What the customer writes and encloses, down to the button that sends it. */
export const LetterFields = ({ message, attachments, sizeLimit, documents, fit }: Props) => (
  <>
    <LetterText {...message} />
    {!!documents?.length && (
      <View style={styles.documents}>
        <Text style={styles.heading}>Необходимо прикрепить следующие документы</Text>
        {documents.map((name) => (
          <View key={name} style={styles.document}>
            <Text style={styles.mark}>•</Text>
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    )}
    <InputFile
      title="Прикрепить файлы"
      subtitle={fileLimits(sizeLimit)}
      button="Выбрать файлы"
      fit={fit}
      files={attachments.places.files ?? []}
      onFilesAdd={(picked) => attachments.add('files', picked)}
      onFileDelete={(file) => attachments.remove('files', file)}
      onFileRepeat={(file) => attachments.repeat('files', file)}
    />
    <Text style={styles.consent}>
      {LETTER_CONSENT} <PolicyLink />
    </Text>
  </>
);

const styles = StyleSheet.create({
  message: { minHeight: 150 },
  documents: { gap: 8, marginTop: 24 },
  heading: { ...fonts.FONT_B13, color: colors.SIGNAL_BLACK, textTransform: 'uppercase' },
  document: { flexDirection: 'row', gap: 8 },
  mark: { ...fonts.FONT_B15R, color: inks.ORANGE },
  name: { ...fonts.FONT_B15R, flex: 1, color: colors.SIGNAL_BLACK },
  consent: { ...fonts.FONT_C14, marginTop: 24, color: colors.BLACK_69 },
});
