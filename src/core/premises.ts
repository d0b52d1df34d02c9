import type { Amount, MeteringObject } from './api/records';
import { fixDecimal } from './decimals';
import { digitsOf } from './phone';

/** What a household may have changed about its premises, as forms hold it. */
export interface PremisesData {
  prescribed_number: string;
  living_number: string;
  owners_number: string;
  total_space: string;
  living_space: string;
  common_space: string;
  cooking_type: string;
}

export const cookingTypes = ['Электрическая плита', 'Газовая плита', 'Твердое топливо'];

export const AREA_PLACES = 3;

const count = (value?: Amount | null) => (value === '-' ? '' : String(value ?? ''));
const area = (value?: Amount | null) => fixDecimal(String(value ?? ''), AREA_PLACES);

export const premisesData = (object: Partial<MeteringObject>): PremisesData => ({
  prescribed_number: count(object.prescribed_number),
  living_number: count(object.living_number),
  owners_number: count(object.owners_number),
  total_space: area(object.total_space),
  living_space: area(object.living_space),
  common_space: area(object.common_space),
  cooking_type: object.cooking_type ?? '',
});

/** Holds a number of people to digits without leading zeros; none at all is an empty text. */
export const typedCount = (text: string) => digitsOf(text).replace(/^0+/, '');

/** What is wrong with the living area, beside the total one. */
export const livingSpaceError = ({ living_space, total_space }: PremisesData) =>
  living_space && total_space && Number(living_space) > Number(total_space)
    ? 'Значение не может быть больше, чем «Общая площадь, м2»'
    : '';
