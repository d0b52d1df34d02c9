import type { TicketCategory, TicketFormData } from '#/core/api/records';

/** Codes repeat within a topic, names don't. */
const list = (entries: [code: string, name: string][]): TicketCategory[] =>
  entries.map(([code, name]) => ({ id: name, code, name }));

/** Topics of an appeal before the sign-in: the server gives its own only to signed-in customers. */
export const builtInCatalogue: Pick<TicketFormData, 'categories' | 'subcategories'> = {
  categories: list([
    ['complaints_and_suggestions', 'Жалобы и предложения'],
    ['contractual_work', 'Договорная работа'],
    ['operations_personal_account', 'Операции по лицевому счету'],
    ['consultation', 'Консультация'],
    ['etc', 'Прочее'],
  ]),
  subcategories: {
    complaints_and_suggestions: list([
      ['quality_delivery', 'На качество доставки счета'],
      [
        'quality_calculation_account_status_accrual',
        'На качество расчета/состояние счета/начисления',
      ],
      ['quality_applications', 'На качество выполнения заявок'],
      ['sales_and_service', 'На офис продаж и обслуживания'],
      ['quality_public_services', 'На качество коммунальных услуг'],
      ['call_center', 'На контакт-центр'],
      ['quality_of_information', 'На качество информирования (СМС, звонки)'],
      ['personal_cabinet', 'На работу личного кабинета'],
      ['transfer_indications', 'На передачу показаний'],
      ['mobile_application', 'На работу мобильного приложения'],
      ['gratitude', 'Благодарности'],
      ['offers', 'Предложения'],
    ]),
    contractual_work: list([
      ['opening_personal_account', 'Открытие лицевого счета'],
      [
        'conclusion_debt_restructuring_agreement',
        'Заключение соглашения о реструктуризации задолженности',
      ],
      ['closing_personal_account', 'Закрытие лицевого счета'],
    ]),
    operations_personal_account: list([
      ['application_change_personal_account', 'Заявка на изменение данных лицевого счета'],
      ['verification_metering_device', 'Опломбировка/проверка прибора учета'],
      [
        'recalculation_incorrect_data_personal_account',
        'Перерасчет - неверные данные по лицевому счету',
      ],
      [
        'recalculation_not_live_home_long_time',
        'Перерасчет - не проживал(-а) дома длительное время',
      ],
      ['recalculation_change_family_composition', 'Перерасчет - изменение состава семьи'],
      ['recalculation_sale_object', 'Перерасчет - смена собственника/продажа объекта'],
      ['transfer_funds', 'Перенос денежных средств'],
      ['refund_policy', 'Возврат денежных средств'],
      ['recalculation_according_new_indications', 'Перерасчет - по переданным показаниям'],
    ]),
    consultation: list([
      ['by_metering_device', 'По прибору учета'],
      ['change_delivery_address_account', 'По показаниям прибора учета'],
      ['according_meter_readings', 'По информированию от компании (звонки, смс)'],
      ['under_references', 'По договору/актам/справкам'],
      ['by_products', 'По продуктам/услугам'],
      ['on_tariffs_utilities', 'По тарифам/стоимости коммунальных услуг'],
      ['disconnection_utility_services', 'Отсутствие/отключение/возобновление коммунальной услуги'],
      ['work_apps', 'По работе личного кабинета/мобильного приложения'],
      ['on_debt_payment_accrual_benefits', 'По задолженности/оплате/начислению/льготам'],
      ['change_delivery_address_account', 'Изменение адреса доставки счета'],
    ]),
    etc: list([['change_delivery_address_account', 'Изменение адреса доставки счета']]),
  },
};
