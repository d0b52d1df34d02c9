/*
 * Picks the store link by platform, tries to open it, and on failure logs the link and waits for
 * the dialog before answering false.
 */
import { logTheError } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { device } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';

/** Opens the application's page in the store; says so when that is impossible. */
export async function openStore(): Promise<boolean> {
  // Any system other than 'ios' takes the Play Store link.
  const link = device.os === 'ios' ? AppConfig.app_store_link : AppConfig.play_store_link;
  if (await openLink(link)) return true;
  logTheError('UpdateLinkError', `Nothing opens ${link}`);
  await ask({
    title: 'Ошибка',
    text: 'Не удалось перейти на страницу приложения в магазине. Попробуйте перейти вручную и обновить приложение',
  });
  return false;
}
