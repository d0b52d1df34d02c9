import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { IconButton } from '#/components/buttons/IconButton';
import { colors } from '#/components/style/theme';
import { allowTorch, hasTorch, TorchLight } from '#/platform/torch';

/** Lights a meter in a dark place, as long as the page is in sight. */
function TorchButton() {
  const isFocused = useIsFocused();
  const [isOn, setOn] = useState(false);
  if (isOn && !isFocused) setOn(false);

  const toggle = async () => setOn(!isOn && (await allowTorch()));

  return (
    <>
      <IconButton
        name="torch-on"
        size={24}
        color={isOn ? colors.CARROT_ORANGE : colors.GRAYISH_BLUE}
        label={isOn ? 'Выключить фонарик' : 'Включить фонарик'}
        onPress={toggle}
      />
      {isOn && <TorchLight />}
    </>
  );
}

/** For the header of the pages where readings are entered. */
export const torchHeader = hasTorch ? { headerRight: () => <TorchButton /> } : {};
