import { usePreventRemove } from '@react-navigation/native';
import { Button } from '#/components/Button';
import { Icon } from '#/components/Icon';
import { colors } from '#/components/theme';
import { logTheError } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { device } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';
import { StopPage } from './StopPage';

async function openStore() {
  const link = device.os === 'ios' ? AppConfig.app_store_link : AppConfig.play_store_link;
  if (await openLink(link)) return;
  logTheError('UpdateLinkError', `Nothing opens ${link}`);
  await ask({
    title: 'Ошибка',
    text: 'Не удалось перейти на страницу приложения в магазине. Попробуйте перейти вручную и обновить приложение',
  });
}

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
