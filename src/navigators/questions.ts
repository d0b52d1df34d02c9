import { loadedLater } from './loadedLater';

/** Questions and answers, in the tab where they were asked for. */
export const questions = {
  screen: loadedLater(async () => (await import('#/screens/Help/FAQScreen')).FAQScreen),
  title: 'Вопрос/Ответ',
};
