/*
 * Shows a file input for each slot, joining two sources under one key made by `keyOf`: the files
 * come from `attachments`, the errors from the form. Adding, removing and repeating go straight to
 * `attachments`, past the form.
 */
import { StyleSheet, Text } from 'react-native';
import { fileLimits, type useAttachments } from '#/components/form/attachments';
import { InputFile } from '#/components/form/InputFile';
import { colors, fonts } from '#/components/style/theme';
import type { Appeal } from './appeal';
import { fileErrors, keyOf } from './appealChecks';
import type { FormPart } from './formPart';
import type { Slot } from './topics/topic';

interface Props {
  form: FormPart<Appeal>;
  slots: Slot[];
  attachments: ReturnType<typeof useAttachments>;
}

export function FilesStep({ form, slots, attachments }: Props) {
  const { places, add, remove, repeat } = attachments;
  // Worked out from the current files at each render, while the form keeps the message it was last
  // given. Once the fault is mended the two differ and the message disappears; a new fault stays
  // hidden until the form reports it too.
  const wrong = fileErrors(slots, places);
  return (
    <>
      <Text style={styles.limits}>{fileLimits('общим размером до 10 МБ')}</Text>
      {slots.map((slot) => {
        const key = keyOf(slot);
        // The slot's own `key` is dropped because `field` is spread after React's `key` and would
        // override it.
        const { name, key: _, ...field } = slot;
        const { error, fieldRef } = form.field(key);
        return (
          <InputFile
            key={key}
            {...field}
            title={name}
            // A message goes as soon as it's no longer true.
            error={error === wrong[key] ? error : undefined}
            fieldRef={fieldRef}
            files={places[key] ?? []}
            onFilesAdd={(files) => add(key, files)}
            onFileDelete={(file) => remove(key, file)}
            onFileRepeat={(file) => repeat(key, file)}
          />
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  limits: { ...fonts.FONT_C14, marginTop: 16, color: colors.BLACK_69 },
});
