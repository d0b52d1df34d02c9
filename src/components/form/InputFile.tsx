/*
 * Lists the attached files with their upload states and offers buttons to add more. The camera
 * starts straight from its button, while documents and gallery photos are chosen in a sheet and
 * start after it has closed. Both ways meet in one function, which sifts the picked files by count
 * and size and passes on those that fit. The list belongs to the caller, who adds, deletes and
 * repeats through callbacks.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { pickDocuments } from '#/platform/documents';
import { officeTypes } from '#/platform/fileTypes';
import { pickPhotos, takePhoto } from '#/platform/photos';
import type { PickedFile } from '#/platform/uploadFile';
import { type Attachment, type allOrNone, fitting } from './attachments';
import { ErrorField } from './ErrorField';
import { FileRow } from './FileRow';
import { type InputFieldProps, messagesOf } from './InputField';
import { InputTitle } from './InputTitle';

export interface InputFileProps extends Omit<InputFieldProps, 'description'> {
  subtitle?: string;
  files: Attachment[];
  onFilesAdd: (files: PickedFile[]) => void;
  onFileDelete: (file: Attachment) => void;
  /** Sends a file again whose upload failed. */
  onFileRepeat: (file: Attachment) => void;
  /** Kinds of documents, as MIME types. */
  fileTypes?: string[];
  /**
   * Once this many files are attached, both buttons disappear; deleting one brings them back.
   */
  maxLength?: number;
  /** What becomes of the picked files; without it, those that are too many or too large stay out. */
  fit?: typeof allOrNone;
  /** What the button says that opens the choice of files. */
  button?: string;
  disabled?: boolean;
}

/**
 * Takes no arguments, so a picker that needs options is wrapped in an arrow before it is stored.
 */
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
  fit,
  button = 'Добавить файл',
  disabled,
  containerStyle,
  fieldRef,
}: InputFileProps) {
  const [isOpen, setOpen] = useState(false);
  const [source, setSource] = useState<Source>();

  // The source comes as an argument, not from state, because the camera button has no sheet to
  // wait for.
  const pick = async (from: Source) => {
    try {
      const picked = await from();
      // The number of files already attached counts towards the limit: with a limit of 5 and 3
      // attached, 2 more fit. A caller's own fit gets no maxLength, which then only decides
      // whether the buttons show.
      const fitted = fit
        ? fit(picked, files.length)
        : fitting(picked, files.length, { maxLength, maxSize: 10 });
      // Files that fit are added even when others cause a complaint, so both lines may run. The
      // caller never gets an empty list.
      if (fitted.files.length) onFilesAdd(fitted.files);
      if (fitted.complaint) ask({ title: 'Ошибка', text: fitted.complaint });
    } catch (failure) {
      showFailure(failure, 'Не удалось выбрать файл');
    }
  };

  const chooseFrom = (next: Source) => {
    // Wrapped because React would take a bare function for an updater and call it, opening the
    // picker before the sheet has gone.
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
            title={button}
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
        label="Добавить файл"
        onClose={() => setOpen(false)}
        onClosed={() => {
          // Forgets the choice so that the next closing doesn't repeat it. The line below still
          // reads the old source, as a setter doesn't change the variable of the current render.
          // Closing without a choice leaves it undefined, and nothing opens.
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

/**
 * The buttons wrap onto a second line when they don't fit side by side.
 */
const styles = StyleSheet.create({
  field: { marginTop: 24 },
  subtitle: { ...fonts.FONT_C13, marginTop: 4, color: colors.BLACK_69 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -layout.PAGE_PADDING },
  button: { minHeight: layout.TOUCH },
  buttonText: { ...fonts.FONT_B15S },
});
