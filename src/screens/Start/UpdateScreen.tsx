/*
 * Asks the customer to install a newer version and offers nothing but the way to the store.
 * start() opens it when isUpdateNeeded finds the version too old. The screen refuses removal while
 * mounted, and the empty callback lets such attempts pass without a word.
 */
import { usePreventRemove } from '@react-navigation/native';
import { Button } from '#/components/buttons/Button';
import { Icon } from '#/components/pictures/Icon';
import { colors } from '#/components/style/theme';
import { openStore } from '#/services/openStore';
import { StopPage } from './StopPage';

export function UpdateScreen() {
  // The server no longer serves this version, so there is no way back.
  usePreventRemove(true, () => {});

  return (
    <StopPage
      picture={<Icon name="download" size={72} color={colors.CARROT_ORANGE} />}
      title="Необходимо обновить приложение «Корвилан»"
      text="Чтобы использовать приложение, пожалуйста, скачайте его последнюю версию."
      actions={<Button title="Обновить" onPress={openStore} />}
    />
  );
}
