import type { AccountSubscription } from '#/core/api/records';
import { ask } from '#/platform/dialog';
import { useAppSelector } from '#/store/store';

const UNKNOWN = {
  email: 'Не удалось узнать Ваш основной email. Укажите его в профиле или попробуйте позже',
  sms: 'Не удалось узнать Ваш основной номер телефона. Укажите его в профиле или попробуйте позже',
};

/**
 * Finds the contact to which notices about an account's automatic payment go: the main one, or else the
 * one that the server has for them. Says so when there is none: the profile may lack it, or may not have
 * been loaded.
 */
export function useNoticeContact({ notification_settings: own }: AccountSubscription) {
  const main = useAppSelector((state) => state.profile.client.contacts);
  return (type: keyof typeof UNKNOWN) => {
    const contact =
      type === 'sms'
        ? main?.phone || own?.auto_payment_phone
        : main?.email || own?.auto_payment_email;
    if (!contact) ask({ title: 'Ошибка', text: UNKNOWN[type] });
    return contact;
  };
}
