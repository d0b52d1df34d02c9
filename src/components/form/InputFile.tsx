import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { IconButton } from '#/components/buttons/IconButton';
import { Icon } from '#/components/pictures/Icon';
import { ProgressRing } from '#/components/pictures/ProgressRing';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { pickDocuments } from '#/platform/documents';
import { officeTypes } from '#/platform/fileTypes';
import { pickPhotos, takePhoto } from '#/platform/photos';
import type { PickedFile } from '#/platform/uploadFile';
import { type Attachment, fitting } from './attachments';
import { ErrorField } from './ErrorField';
import { type InputFieldProps, messagesOf } from './InputField';
import { InputTitle } from './InputTitle';

interface Props extends Omit<InputFieldProps, 'description'> {
  subtitle?: string;
  files: Attachment[];
  onFilesAdd: (files: PickedFile[]) => void;
  onFileDelete: (file: Attachment) => void;
  /** Sends a file again whose upload failed. */
  onFileRepeat: (file: Attachment) => void;
  /** Kinds of documents, as MIME types. */
  fileTypes?: string[];
  maxLength?: number;
  /** In megabytes, for each file. */
  maxSize?: number;
  disabled?: boolean;
}

type Source = () => Promise<PickedFile[]>;

/** Documents and photos that go with a form, each with the state of its upload. */
export function InputFile({
  title,
  required,
  info,
  subtitle,
  error,
  files,
  onFilesAdd,
  onFileDelete,
  onFileRepeat,
  fileTypes = ['image/*', ...officeTypes],
  maxLength = AppConfig.ticket_max_file_count,
  maxSize = 10,
  disabled,
  containerStyle,
  fieldRef,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  const [source, setSource] = useState<Source>();

  const pick = async (from: Source) => {
    try {
      const fit = fitting(await from(), files.length, { maxLength, maxSize });
      if (fit.files.length) onFilesAdd(fit.files);
      if (fit.complaint) ask({ title: 'Ошибка', text: fit.complaint });
    } catch (failure) {
      showFailure(failure, 'Не удалось открыть файл');
    }
  };

  const chooseFrom = (next: Source) => {
    setSource(() => next);
    setOpen(false);
  };

  return (
    <View ref={fieldRef} style={[styles.field, containerStyle]}>
      {!!title && <InputTitle title={title} required={required} info={info} />}
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      {messagesOf(error).map((text) => (
        <ErrorField key={text} text={text} />
      ))}
      {files.map((file) => (
        <FileRow
          key={file.key}
          file={file}
          onDelete={() => onFileDelete(file)}
          onRepeat={() => onFileRepeat(file)}
        />
      ))}
      {files.length < maxLength && (
        <View style={styles.buttons}>
          <Button
            inverted
            iconName="folder"
            title="Добавить файл"
            disabled={disabled}
            onPress={() => setOpen(true)}
            style={styles.button}
            titleStyle={styles.buttonText}
          />
          <Button
            inverted
            iconName="camera"
            title="Сделать фото"
            disabled={disabled}
            onPress={() => pick(takePhoto)}
            style={styles.button}
            titleStyle={styles.buttonText}
          />
        </View>
      )}
      {/* Two pages can't open over one another at once: the picker waits until the sheet has gone. */}
      <Sheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        onClosed={() => {
          setSource(undefined);
          if (source) pick(source);
        }}
      >
        <PageRow title="Выбрать файл" onPress={() => chooseFrom(() => pickDocuments(fileTypes))} />
        <PageRow
          title="Выбрать фото из галереи"
          isLastElement
          onPress={() => chooseFrom(() => pickPhotos({ several: true }))}
        />
      </Sheet>
    </View>
  );
}

interface FileRowProps {
  file: Attachment;
  onDelete: () => void;
  onRepeat: () => void;
}

function FileRow({ file: { id, name, progress, error }, onDelete, onRepeat }: FileRowProps) {
  const isSent = id !== undefined;
  return (
    <View>
      <View style={styles.file}>
        {isSent || error ? (
          <View
            role="img"
            aria-label={isSent ? 'Загружен' : 'Не загружен'}
            style={[styles.mark, !isSent && styles.failed]}
          >
            <Icon name={isSent ? 'check' : 'cross'} size={16} color={colors.WHITE} />
          </View>
        ) : (
          <ProgressRing percent={progress} />
        )}
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
          {name}
        </Text>
        {!!error && (
          <IconButton
            name="refresh-o"
            size={20}
            color={colors.SLATE_GRAY}
            label={`Загрузить снова: ${name}`}
            onPress={onRepeat}
          />
        )}
        {(isSent || !!error) && (
          <IconButton
            name="cross"
            size={20}
            color={colors.CARROT_ORANGE}
            label={`Удалить: ${name}`}
            onPress={onDelete}
          />
        )}
      </View>
      {!!error && <Text style={styles.error}>{error}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  subtitle: { ...fonts.FONT_C13, marginTop: 4, color: colors.BLACK_69 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: layout.TOUCH },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: colors.CARROT_ORANGE,
  },
  failed: { backgroundColor: colors.DEEP_CARMINE_PINK },
  name: { ...fonts.FONT_B15R, flex: 1, color: colors.SIGNAL_BLACK },
  error: { ...fonts.FONT_C13, marginLeft: 36, color: inks.RED },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -layout.PAGE_PADDING },
  button: { minHeight: layout.TOUCH },
  buttonText: { ...fonts.FONT_B15S },
});
