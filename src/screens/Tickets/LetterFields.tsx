import { StyleSheet, Text } from 'react-native';
import { fileLimits, type useAttachments } from '#/components/form/attachments';
import { InputFile } from '#/components/form/InputFile';
import { InputText, type InputTextProps } from '#/components/form/InputText';
import { PolicyLink } from '#/components/page/PolicyLink';
import { colors, fonts } from '#/components/style/theme';

interface Props {
  message: InputTextProps;
  attachments: ReturnType<typeof useAttachments<'files'>>;
  /** How large the files may be, in words. */
  sizeLimit: string;
  /** What has to be attached. */
  documents?: string[] | null;
}

/** What the customer writes and encloses, down to the button that sends it. */
export const LetterFields = ({ message, attachments, sizeLimit, documents }: Props) => (
  <>
    <InputText
      {...message}
      title="Текст обращения"
      placeholder="Введите Ваш вопрос"
      required
      multiline
      style={styles.message}
    />
    {!!documents?.length && (
      <Text style={styles.documents}>
        {['Необходимо прикрепить следующие документы', ...documents].join('\n• ')}
      </Text>
    )}
    <InputFile
      title="Прикрепить файлы"
      subtitle={fileLimits(sizeLimit)}
      files={attachments.places.files ?? []}
      onFilesAdd={(picked) => attachments.add('files', picked)}
      onFileDelete={(file) => attachments.remove('files', file)}
      onFileRepeat={(file) => attachments.repeat('files', file)}
    />
    <Text style={styles.consent}>
      Нажимая кнопку "Отправить", я предоставляю персональные данные и соглашаюсь с обработкой моих
      персональных данных АО «Корвилан» в соответствии с <PolicyLink />
    </Text>
  </>
);

const styles = StyleSheet.create({
  message: { minHeight: 150 },
  documents: { ...fonts.FONT_B15R, marginTop: 24, color: colors.SIGNAL_BLACK },
  consent: { ...fonts.FONT_C14, marginTop: 24, color: colors.BLACK_69 },
});
