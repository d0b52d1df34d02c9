/*
 * Serves mostly fixed content: promotions, offers, questions and offices, with dates counted from
 * the current day and picture addresses built on the caller's origin. The operations after the
 * office list work with the customer instead, moving notifications to the archive and dropping
 * banners that were pressed. Those changes stay on the customer object and show in later replies.
 */
import { sameId } from '../../src/core/api/endpoint';
import { dayOffset } from '../calendar';
import { type Operations, refuse } from '../operations';

/**
 * Showings already made are compared with this limit: counts 0, 1 and 2 still show the survey, 3
 * doesn't.
 */
const NPS_SHOWINGS = 3;

/**
 * Gives three members named after the prefix, such as start_day, start_month and start_year, to be
 * spread into a promotion.
 */
const period = (prefix: 'start' | 'end', days: number) => {
  const date = dayOffset(days);
  return {
    [`${prefix}_day`]: date.date(),
    [`${prefix}_month`]: date.format('D MMMM').replace(/\d+ /, ''),
    [`${prefix}_year`]: date.year(),
  };
};

const schedule = ['Пн–Пт: 8:00–19:00', 'Сб: 9:00–15:00', 'Вс: выходной'];

/** What the company publishes for everybody. */
export const contentOperations = {
  // Offsets such as -20 and 40 days move with the current date, so both promotions are always
  // running. The first carries the button members and an empty url, the second a url and no
  // button.
  getPromotionsList: (_, { origin }) => ({
    promotions: [
      {
        id: 1,
        title: 'Электронная квитанция вместо бумажной',
        text: `<p>Подключите квитанцию на <b>электронную почту</b>: она приходит раньше и не теряется.</p>
          <h3>Как подключить</h3>
          <ol><li>Откройте страницу счёта.</li><li>Нажмите «Подписаться».</li></ol>
          <p>Вопросы&nbsp;&mdash; <a href="mailto:info@example.com">info@example.com</a></p>`,
        url: '',
        mobile_image_preview: `${origin}/promotions/receipt-tile.png`,
        mobile_image_detail: `${origin}/promotions/receipt.png`,
        ...period('start', -20),
        ...period('end', 40),
        button_name: 'Подробнее',
        button_link: 'https://example.com/receipt',
        button_type: 'link',
      },
      {
        id: 2,
        title: 'Передавайте показания вовремя',
        text: '<p>Так счет будет точным, без расчета по среднему.</p>',
        url: 'https://example.com/readings',
        mobile_image_preview: `${origin}/promotions/readings-tile.png`,
        mobile_image_detail: `${origin}/promotions/readings.png`,
        ...period('start', -5),
        ...period('end', 25),
      },
    ],
  }),
  // The requested branch is echoed in location, so the offer applies to whichever branch asks.
  getPartnersPromotionsList: ({ branch_code: branch }, { origin }) => ({
    offers: [
      {
        channel: 'mobile',
        images: { landingImage: `${origin}/promotions/windows.png`, imageSize: 'small' },
        location: [{ branch }],
        sort: 1,
        url: 'https://example.com/offer',
        mainText: 'Скидка на утепление окон',
        additionalText: 'до 15 %',
        styles: {
          mainText: { size: 17, color: '#ffffff', isBold: true },
          additionalText: { size: '13', color: '#2a5fc4', background_color: '#ffffff' },
        },
      },
    ],
  }),
  // Ids run on across the groups, and an answer may be HTML or plain text, so a reader of this
  // reply has to cope with both.
  getFaqList: () => ({
    faq: [
      {
        name: 'Показания',
        items: [
          {
            id: 1,
            question: 'Когда передавать показания?',
            answer: '<p>С <b>15 по 25 число</b> каждого месяца.</p>',
          },
          {
            id: 2,
            question: 'Что делать, если я ошибся?',
            answer: 'Передайте верные показания ещё раз до конца периода.',
          },
        ],
      },
      {
        name: 'Оплата',
        items: [
          {
            id: 3,
            question: 'Когда платеж появится в балансе?',
            answer: 'Обычно сразу, в редких случаях в течение трёх дней.',
          },
        ],
      },
    ],
  }),
  // Coordinates are strings. The entity hours reuse the first line of the shared schedule, and the
  // second office has no entity member at all.
  getOfficeList: () => ({
    offices: [
      {
        id: 1,
        address: 'г. Примерск, ул. Садовая, д. 2',
        lat: '53.195',
        lon: '50.101',
        individual: { phone: '+78000000020', schedule },
        entity: { phone: '+78000000021', schedule: schedule.slice(0, 1) },
        features: [
          { id: 1, code: 'saturday', name: 'Работает в субботу' },
          { id: 2, code: 'mobility', name: 'Есть пандус' },
        ],
      },
      {
        id: 2,
        address: 'г. Примерск, пр-т Мира, д. 41',
        lat: '53.212',
        lon: '50.168',
        individual: { phone: '+78000000022', schedule },
        features: [{ id: 3, code: 'self-service', name: 'Зона самообслуживания' }],
      },
    ],
  }),

  markNotificationsViewed: (_, { customer }) => {
    const { notifications } = customer;
    // splice(0) empties the new list and returns what it held, so new [c, d] and archive [a]
    // become [] and [c, d, a]. A repeated call moves nothing.
    notifications.archive.unshift(...notifications.new.splice(0));
  },
  pressModalButton: ({ banner_id }, { customer }) => {
    // The balance replies pick their needToShowModal from this same list, so a removed banner no
    // longer appears there.
    customer.modals = customer.modals.filter(({ id }) => !sameId(id, banner_id));
  },
  // Only checks that a device was named; nothing is stored.
  setUserDeviceToken: ({ device_id }) => {
    if (!device_id) refuse('no_device', 'Не указано устройство');
  },
  getTypeShowNPS: () => ({ show_all: false }),
  // A missing count is taken as 0, so the survey shows. Text that isn't a number becomes NaN,
  // which compares as false and hides it.
  getStatusDateNPS: ({ nps_show_count }) => ({ show: Number(nps_show_count ?? 0) < NPS_SHOWINGS }),
  createReview: () => {},
  getGreenEnergyList: (_, { customer: { greenEnergy } }) => ({
    green_energy: greenEnergy,
    statistic: [{ co2: greenEnergy.length * 42, count: greenEnergy.length }],
  }),
} satisfies Partial<Operations>;
