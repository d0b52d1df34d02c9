import { ask } from '#/platform/dialog';
import { dial } from '#/platform/links';

/** Devices that can't call show the number. */
export async function callPhone(phone: string) {
  if (!(await dial(phone))) await ask({ title: 'Не удалось позвонить', text: phone });
}
