/*
 * Uploads a chosen picture at once and hands its address and server id to the parent, which saves
 * them with the rest of the profile. The percent doubles as the sign that an upload is running: it
 * blocks the field and shows the ring. An empty field can be used at any time, but a picture
 * already there can be changed only while editing.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFile } from '#/components/form/FormFile';
import { ProgressRing } from '#/components/pictures/ProgressRing';
import { colors, fonts } from '#/components/style/theme';
import { failureText } from '#/core/api/failure';
import type { Photo } from '#/platform/photos';
import { type ProfileForm, uploadAvatar } from '#/store/slices/profile';
import { useAppDispatch } from '#/store/store';

interface Props {
  value: string | null;
  onChange: (avatar: ProfileForm['avatar']) => void;
  /** Told when an upload begins and ends. */
  onUpload: (isUploading: boolean) => void;
  isEditing: boolean;
}

/** The picture goes to the server when it is chosen, and into the profile when that is saved. */
export function PictureField({ value, onChange, onUpload, isEditing }: Props) {
  const dispatch = useAppDispatch();
  const [percent, setPercent] = useState<number>();
  const [error, setError] = useState('');
  // Compared with undefined because 0 is a real percent: a plain truth test would miss the start
  // of an upload.
  const isUploading = percent !== undefined;

  const choose = async (photo: Photo | null) => {
    setError('');
    // No photo means removal, told to the parent as a picture with neither address nor id.
    if (!photo) return onChange({ uri: null, id: null });

    setPercent(0);
    onUpload(true);
    try {
      // Rounded down, so 0.999 shows as 99 and 100 appears only when the whole has gone.
      const showProgress = (fraction: number) => setPercent(Math.floor(fraction * 100));
      // The parent hears of the picture only once the id has come; after a failure it keeps the
      // former one.
      onChange({ uri: photo.uri, id: await dispatch(uploadAvatar(photo, showProgress)) });
    } catch (failure) {
      setError(failureText(failure));
    }
    // Reached after a failure too, since the catch doesn't throw again. ProfileScreen keeps its
    // save button disabled until onUpload(false).
    setPercent(undefined);
    onUpload(false);
  };

  return (
    <FormFile
      title="Фотография профиля"
      value={value}
      onChange={choose}
      disabled={isUploading || (!!value && !isEditing)}
      error={error}
      description={
        isUploading && (
          <View style={styles.progress}>
            <ProgressRing percent={percent} />
            <Text style={styles.text}>Загружаем фото</Text>
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  progress: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginTop: 8,
  },
  text: { ...fonts.FONT_C14, color: colors.BLACK_69 },
});
