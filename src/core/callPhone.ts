import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';

/** Devices that can't call show the number. */
export async function callPhone(phone: string) {
  const isCalled = await openLink(`tel:${phone.replace(/[^\d+]/g, '')}`);
  if (!isCalled) await ask({ title: 'Не удалось позвонить', text: phone });
}
