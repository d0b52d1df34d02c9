import { EventsService, logTheError } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { device } from '#/platform/device';
import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';

const link = device.os === 'ios' ? AppConfig.app_store_link : AppConfig.play_store_link;
export const hasStore = !!link;

export const tellNoStore = () =>
  ask({
    title: 'Ошибка',
    text: 'Не удалось перейти на страницу приложения в магазине. Попробуйте перейти вручную и обновить приложение',
    overLock: true,
  });

/** Opens the application's page in the store; says so when that is impossible. */
export async function openStore() {
  if (await openLink(link)) return;
  logTheError('UpdateLinkError', `Nothing opens ${link}`);
  await tellNoStore();
}

/** Opens the same page where it is only an offer, and reports with these facts who took it up. */
export async function visitStore(facts: Record<string, unknown> = {}): Promise<boolean> {
  EventsService.setStartEvent('go_to_store', { actionId: 'GoToStore' });
  const result = await openLink(link);
  EventsService.sendEndedEvent('go_to_store', {
    ...facts,
    version: device.version,
    result,
    error: result ? undefined : `Don't know how to open URI: ${link}`,
  });
  return result;
}
