/*
 * Lets the customer take, pick, replace or delete a single photo inside the usual field frame.
 * Pressing the picture opens a sheet with two sources; choosing one stores its function and closes
 * the sheet. When the sheet has gone, the stored function runs and its first photo goes to the
 * caller. The photo itself is not kept here: the caller passes its address back as the value.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Touchable } from '#/components/buttons/Touchable';
import { Avatar } from '#/components/pictures/Avatar';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { fonts, inks, layout } from '#/components/style/theme';
import { showFailure } from '#/core/showFailure';
import { type Photo, pickPhotos, takePhoto } from '#/platform/photos';
import { InputField, type InputFieldProps } from './InputField';

interface Props extends InputFieldProps {
  /** Address of the photo. */
  value: string | null | undefined;
  /** Called without a photo when the customer deletes it. */
  onChange: (photo: Photo | null) => void;
  disabled?: boolean;
}

/** One photo, taken or picked. */
export function FormFile({ value, onChange, disabled, ...field }: Props) {
  const [isOpen, setOpen] = useState(false);
  // The picker to start once the sheet has closed; undefined while nothing is chosen.
  const [source, setSource] = useState<typeof takePhoto>();

  const chooseFrom = (next: typeof takePhoto) => {
    // React calls a function given to a setter as an updater. Without the outer arrow it would
    // start the picker at once and store its promise.
    setSource(() => next);
    setOpen(false);
  };

  const pick = async () => {
    // Cleared first, so that closing the sheet later without a choice doesn't open the last picker
    // again. The call below still sees the chosen one, since source belongs to the render that
    // made this handler.
    setSource(undefined);
    try {
      const [photo] = (await source?.()) ?? [];
      if (photo) onChange(photo);
    } catch (error) {
      showFailure(error, 'Не удалось открыть фото');
    }
  };

  return (
    <InputField {...field}>
      <View style={styles.photo}>
        <Touchable
          aria-label={value ? 'Изменить фото' : 'Добавить фото'}
          disabled={disabled}
          onPress={() => setOpen(true)}
          style={styles.add}
        >
          <Avatar source={value} size={100} />
          {!value && <Text style={styles.text}>+ Добавить фото</Text>}
        </Touchable>
        {!!value && (
          <Button
            inverted
            title="Удалить фото"
            titleStyle={{ color: inks.RED }}
            disabled={disabled}
            onPress={() => onChange(null)}
          />
        )}
      </View>
      {/* Two pages can't open over one another at once: the picker waits until the sheet has gone. */}
      <Sheet visible={isOpen} onClose={() => setOpen(false)} onClosed={pick} label="Добавить фото">
        <PageRow title="Сделать фото" onPress={() => chooseFrom(takePhoto)} />
        <PageRow title="Выбрать из галереи" isLastElement onPress={() => chooseFrom(pickPhotos)} />
      </Sheet>
    </InputField>
  );
}

const styles = StyleSheet.create({
  photo: { alignItems: 'center', gap: 4, marginTop: 8 },
  add: { alignItems: 'center', gap: 8, minHeight: layout.TOUCH },
  text: { ...fonts.FONT_B15S, color: inks.ORANGE },
});
