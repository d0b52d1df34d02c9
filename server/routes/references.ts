/*
 * Builds the lists of a customer's meters, premises, services, accounts and providers by walking
 * the places in state, each with its accounts. Nothing is stored or changed. Lists of objects keep
 * one entry per place, while account lists flatten the places into one row per account. Stored
 * values are mixed with constants for details that the state does not hold.
 */
import { formatMoney } from '../../src/core/money';
import { dateIn } from '../calendar';
import { meterRecord } from '../meters';
import { type Operations, placeOf } from '../operations';
import { fullName } from './profile';

/** Read-only lists of the settings. */
export const referenceOperations = {
  // The length of `usage` is the number of tariff zones and decides several fields. A meter with
  // two zones gets 6 digits, its unit in `tariff1` and `tariff2` and an empty `tariff3`; one with
  // a single zone gets 5 digits and `tariff1` alone. Virtual meters show a dash for manufacturer
  // and model. The status comes from `meterRecord`, which needs the account as well as the meter.
  fetchMeterDevices: (_, { customer }) => ({
    objects: customer.places.map(({ id, address, accounts }) => ({
      id,
      address,
      meters: accounts.flatMap((account) =>
        account.meters.map((meter) => ({
          id: meter.id,
          name: meter.service.name,
          number: meter.number,
          service: { code: meter.service.code },
          status: meterRecord(meter, account).status,
          room: meter.room,
          manufacturer: meter.isVirtual ? '-' : meter.manufacturer,
          mark: '-',
          model: meter.isVirtual ? '-' : meter.model,
          digits: meter.usage.length > 1 ? 6 : 5,
          tariff1: meter.unit,
          tariff2: meter.usage.length > 1 ? meter.unit : '',
          tariff3: meter.usage.length > 2 ? meter.unit : '',
          installed_date: meter.released,
          release_date: meter.released,
          verification_date: meter.verified,
          verification_period: meter.nextVerification,
          is_virtual: meter.isVirtual,
        })),
      ),
    })),
  }),
  // The position of a place matters: index 0 is falsy, so the first place gets the figures for
  // `prescribed_number` and `common_space`, and later ones get a dash. Reordering
  // `customer.places` would move those figures. The other measures are the same for all places.
  fetchObjects: (_, { customer }) => ({
    objects: customer.places.map(({ id, address }, index) => ({
      id,
      address,
      prescribed_number: index ? '-' : 2,
      living_number: 2,
      owners_number: 1,
      absents_number: 0,
      total_space: 54.3,
      living_space: 31.8,
      common_space: index ? '-' : 812.4,
      object_type: 'Квартира',
      ownership_type: 'Частная',
      livability_type: 'Благоустроенное',
      cooking_type: 'Газовая плита',
    })),
  }),
  // Services of all accounts at one place are joined without removing repeats: accounts with three
  // and two services give five rows. A place without services still appears, with an empty list.
  fetchServices: (_, { customer }) => ({
    objects: customer.places.map(({ address, accounts }) => ({
      address,
      services: accounts.flatMap(({ services }) =>
        services.map(({ id, code, name, vendor }) => ({
          id,
          code,
          name,
          status: 'Подключена',
          vendor_name: vendor,
          privilege: 'Нет',
          privilege_category: '-',
        })),
      ),
    })),
  }),
  // Two accounts at one place give two rows with the same address, and the owner is the same
  // client in all rows. `?? undefined` turns a null into a field that JSON leaves out. In
  // `document` the joined serial and number come after the spread, so they replace a `number` the
  // stored document might have.
  fetchAccounts: (_, { customer: { client, places } }) => ({
    accounts: places.flatMap(({ address, accounts }) =>
      accounts.map(({ id, number }) => ({
        id,
        number,
        object: { address },
        owner: {
          fio: fullName(client),
          fio_splitted: {
            surname: client.surname,
            name: client.name,
            patronymic: client.patronymic ?? undefined,
          },
          address,
          birthdate: client.birthday,
          inn: client.inn ?? undefined,
          snils: client.snils,
          document: client.document && {
            ...client.document,
            number: `${client.document.document_serial} ${client.document.document_number}`,
            birthdate: client.birthday,
            registration_address: address,
          },
        },
      })),
    ),
  }),
  // `org_id` is the id of the place, the same value by which `getProviders` looks it up.
  // `organization` may be missing, and its fields are then undefined while the row stays. `dateIn`
  // counts months back, so 40 lies in the past and -20 lies twenty months ahead, which keeps the
  // contract running today.
  fetchEntityAccounts: (_, { customer }) => ({
    accounts: customer.places.flatMap(({ id: org_id, organization, accounts }) =>
      accounts.map(({ id, services }) => ({
        id,
        org_id,
        org_full_name: organization?.fullName,
        org_name: organization?.name,
        inn: organization?.inn,
        kpp: organization?.kpp,
        ogrn: organization?.ogrn,
        date_start: dateIn(40, 1),
        date_end: dateIn(-20, 1),
        bank_account_number: '00000000000000000001',
        services: services.map(({ code, name }) => ({ code, name })),
      })),
    ),
  }),
  // Answers with a single provider whose contracts are the accounts of the requested place. The
  // short number is the last four characters, so "1234567890" becomes "7890", and a number of four
  // or fewer stays whole.
  getProviders: ({ organization_id }, { customer }) => ({
    providers: [
      {
        id: 1,
        name: 'АО «Энергосбыт-Пример»',
        inn: '0000000010',
        kpp: '000000010',
        ogrn: '0000000000010',
        registration_date: '01.07.2005',
        bik: '000000000',
        email: 'dogovor@example.com',
        legal_address: 'г. Примерск, ул. Садовая, д. 2',
        balance_deb_formatted: formatMoney(0),
        contracts: placeOf(customer, organization_id).accounts.map(({ number }) => ({
          contract_number: number,
          short_contract_number: number.slice(-4),
          contract_date: dateIn(40, 1),
          status: 'Действует',
          is_active: true,
        })),
      },
    ],
  }),
} satisfies Partial<Operations>;
