/*
 * Keeps the texts of the story blocks by version and unfolds them into cards. A piece of news is
 * written once, with the number of cards it takes, and `cardsOf` makes the copies. The record's
 * type demands an entry for every `StoryBlock`, so a new block does not compile without its cards.
 */
import type { IconName } from '#/components/pictures/glyphs';
import type { StoryBlock } from '#/core/routes';

export interface Story {
  /**
   * May hold line breaks, which set where the heading wraps.
   */
  header: string;
  text: string;
  icon: IconName;
  /** Cards about the same news differ in it. */
  view: number;
}

/**
 * The form in which news is written below: how many cards it takes, in place of the number that
 * one card has. Left out, it means one card.
 */
type News = Omit<Story, 'view'> & { views?: number };

/**
 * News with 3 `views` gives three neighbouring cards that differ only in `view`: 0, 1 and 2. The
 * block 2.7.1 thus has 1 + 2 + 2 = 5 cards. `StoryPicture` draws three rows, so a fourth card of
 * the same news would have no row to light.
 */
const cardsOf = (news: News[]): Story[] =>
  news.flatMap(({ views = 1, ...story }) =>
    Array.from({ length: views }, (_, view) => ({ ...story, view })),
  );

/** What was new in each version of the application. */
export const stories: Record<StoryBlock, Story[]> = {
  '2.7.1': cardsOf([
    {
      icon: 'home-alt',
      header: 'Истории',
      text: 'Теперь все новости личного кабинета собраны в одном месте. Здесь мы рассказываем, что в нём изменилось.',
    },
    {
      icon: 'email',
      views: 2,
      header: 'Код из СМС\nподставится сам',
      text: 'При регистрации больше не нужно запоминать и набирать код: приложение заполнит его за Вас.',
    },
    {
      icon: 'invoice',
      views: 2,
      header: 'Начисления,\nкак в квитанции',
      text: 'В таблице начислений появились все столбцы бумажной квитанции. Проверить счёт стало проще.',
    },
  ]),
  '2.7.3': cardsOf([
    {
      icon: 'counter',
      views: 3,
      header: 'История показаний',
      text: 'Посмотрите, какие показания Вы передавали и какие из них учтены в расчёте.',
    },
    {
      icon: 'folder',
      header: 'Архив квитанций',
      text: 'Квитанции за три года хранятся в одном архиве. Откройте нужный месяц и скачайте документ.',
    },
    {
      icon: 'chat-clouds',
      header: 'Обратная связь',
      text: 'Расскажите нам, как идут работы по Вашему обращению. Это поможет сделать их лучше.',
    },
    {
      icon: 'user',
      header: 'Несколько входов',
      text: 'Переключайтесь между своими личными кабинетами прямо с главной страницы.',
    },
  ]),
  '2.7.6': cardsOf([
    {
      icon: 'phone-call',
      header: 'Звонок\nв контакт-центр',
      text: 'Позвоните нам прямо из приложения. Номер Вашего региона уже в нём.',
    },
    {
      icon: 'Delete',
      header: 'Удаление счёта',
      text: 'Добавленный лицевой счёт можно удалить с главной страницы. Счёт, с которым открыт личный кабинет, останется в нём.',
    },
    {
      icon: 'edit',
      header: 'Обращение\nза пять шагов',
      text: 'Форма обращения ведёт от темы до отправки: на каждом шаге только один вопрос.',
    },
    {
      icon: 'calendar',
      header: 'День автоплатежа',
      text: 'Выберите число месяца, в которое счёт оплачивается сам.',
    },
  ]),
};
