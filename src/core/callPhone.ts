import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';

/** Resolves with whether the call was handed to the system. Devices that can't call show the number. */
export async function callPhone(phone: string | undefined): Promise<boolean> {
  const isCalled = !!phone && (await openLink(`tel:${phone.replace(/[^\d+]/g, '')}`));
  if (isCalled) return true;
  const message = phone
    ? { title: 'Не удалось позвонить', text: phone }
    : { title: 'Ошибка', text: 'Не удалось позвонить по указанному номеру' };
  await ask({ ...message, overLock: true });
  return false;
}
