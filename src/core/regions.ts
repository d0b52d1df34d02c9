import { AppConfig, type ClientType, EClientTypes } from './api/AppConfig';
import type { Branch } from './api/records';

const forEveryone: Branch[] = [
  { code: 'vladimir', title: 'Владимирский' },
  { code: 'ivanovo', title: 'Ивановский' },
  { code: 'kirov', title: 'Кировский' },
  { code: 'chuvashia', title: 'Марий Эл и Чувашия' },
  { code: 'novgorod', title: 'Нижегородский' },
  { code: 'oren', title: 'Оренбургский' },
  { code: 'samara', title: 'Самарский' },
  { code: 'saratov', title: 'Саратовский' },
  { code: 'ekb', title: 'Свердловский' },
  { code: 'udm', title: 'Удмуртский' },
  { code: 'ulyanov', title: 'Ульяновский' },
];

const forOrganisations: Branch[] = [
  { code: 'komi', title: 'Коми ПАО "Дальвента"' },
  { code: 'mordovia', title: 'Мордовия' },
  { code: 'penza', title: 'Пензенский' },
  { code: 'perm', title: 'Пермский' },
];

/** The regions to choose from while the server can't be asked for them. */
export const builtinBranches = (clientType: ClientType) =>
  clientType === EClientTypes.ENTITY ? [...forEveryone, ...forOrganisations] : forEveryone;

/** Stands above the sign-in form of an organisation. */
export const ENTITY_REGIONS_TEXT =
  'Доступно для клиентов следующих регионов: ' +
  'Ульяновская область, Ивановская область, Оренбургская область, Владимирская область, ' +
  'Удмуртская Республика, Республика Марий Эл, Республика Чувашия, Пензенская область, ' +
  'Нижегородская область, Кировская область, Самарская область, Республика Мордовия, ' +
  'Пермский край, Саратовская область, Свердловская область, Республика Коми.';

/** A page of a region's own site, where the region is known and has one. */
export const regionalUrl = (branchCode: string | null | undefined, path: string) =>
  branchCode && AppConfig.regional_site_domain
    ? `https://${branchCode}.${AppConfig.regional_site_domain}${path}`
    : undefined;
