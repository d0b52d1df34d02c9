/*
 * Puts a meter into a room, picked from a list or typed as a new name. The two steps share a
 * heading that leads back: from the form to the list, and from the list out through onDone. Both
 * end in choose, which dispatches the change and closes the steps. The known rooms and the present
 * room of the meter are read from the account's entry in the store.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Touchable } from '#/components/buttons/Touchable';
import { InputText } from '#/components/form/InputText';
import { Icon } from '#/components/pictures/Icon';
import { PageRow } from '#/components/rows/PageRow';
import { OptionList } from '#/components/sheets/OptionList';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { showFailure } from '#/core/showFailure';
import { updateRoom } from '#/store/slices/account/meters';
import { useAppDispatch, useAppSelector } from '#/store/store';

interface Props {
  accountId: Id;
  meterId: Id;
  /**
   * Called after a choice and also when the customer goes back without one, so it doesn't tell
   * whether a room was set.
   */
  onDone: () => void;
}

/** Tells in which room a meter hangs: one that the account knows already, or a new one. */
export function RoomSteps({ accountId, meterId, onDone }: Props) {
  const dispatch = useAppDispatch();
  // May be undefined. The list is then empty, but its footer still offers the way to a new name.
  const entry = useAppSelector((state) => state.account.meterDevices[accountId]);
  const [isNew, setNew] = useState(false);
  // Kept here and not in the form, so a half-typed name is still there after a look back at the
  // list.
  const [name, setName] = useState('');

  // Doesn't wait for the update: the steps close at once, and a failure is reported by showFailure
  // afterwards.
  const choose = (room: string) => {
    dispatch(updateRoom(accountId, meterId, room)).catch(showFailure);
    onDone();
  };

  // The name of a room serves as both id and title of its option, which is why the meter's room
  // can mark the selected one directly.
  return (
    <>
      <Touchable onPress={isNew ? () => setNew(false) : onDone} style={styles.back}>
        <Icon name="chevron-left" color={colors.GRAYISH_BLUE} />
        <Text style={styles.title}>Выберите помещение</Text>
      </Touchable>
      {isNew ? (
        <View style={styles.form}>
          <InputText
            title="Название помещения"
            required
            placeholder="Введите название помещения"
            maxLength={30}
            value={name}
            onChangeText={setName}
          />
          <Button title="Подтвердить" onPress={() => choose(name)} />
        </View>
      ) : (
        <OptionList
          options={(entry?.rooms ?? []).map((room) => ({ id: room, title: room }))}
          selected={[entry?.meters?.[meterId]?.room]}
          onPress={({ title }) => choose(title)}
          footer={
            <PageRow
              iconName="plus"
              title="Ваш вариант"
              isLastElement
              onPress={() => setNew(true)}
            />
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 12,
    minHeight: layout.TOUCH,
    marginTop: -12,
    paddingHorizontal: layout.PAGE_PADDING,
  },
  title: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  form: { gap: 24, padding: layout.PAGE_PADDING, paddingTop: 0 },
});
