import { ask } from '#/platform/dialog';
import { useAppSelector } from '#/store/store';

const UNKNOWN = {
  email: 'Не удалось узнать Ваш основной email. Укажите его в профиле или попробуйте позже',
  sms: 'Не удалось узнать Ваш основной номер телефона. Укажите его в профиле или попробуйте позже',
};

/**
 * Finds the main contact to which notices of a kind go. Says so when there is none: the profile may lack
 * it, or may not have been loaded.
 */
export function useNoticeContact() {
  const main = useAppSelector((state) => state.profile.client.contacts);
  return (type: keyof typeof UNKNOWN) => {
    const contact = type === 'sms' ? main?.phone : main?.email;
    if (!contact) ask({ title: 'Ошибка', text: UNKNOWN[type] });
    return contact;
  };
}
