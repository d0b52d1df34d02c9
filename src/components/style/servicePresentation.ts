/*
 * Turns a service code into a glyph and a colour for display. The code lists become one map from
 * code to category when the module loads, and a second table gives each category its look. Rows go
 * through both steps, while a caller that already holds a category or a meter's own code asks for
 * icon or colour directly. Unknown keys end in a fallback, so a lookup needs no check beforehand.
 */
import type { IconName } from '#/components/pictures/glyphs';
import { colors } from './theme';

/** Service codes of the accounting systems, sorted by the kind of service they stand for. */
const CODES = {
  electricity: `
    1 01_10 01_10_4 01_107 01_112 01_118 01_12 01_122 01_137 01_22 01_37 01_51 01_62 01_72 01_81
    01_93 01_94 02_10 02_107 02_112 02_118 02_12 02_122 02_133 02_22 02_37 03_10 03_107 03_118
    03_12 03_22 04_10 04_103 04_107 04_118 04_122 04_22 04_51 04_81 07_10 07_107 07_112 07_118
    07_122 07_22 15_10 15_107 15_118 15_22 15_51 15_81 16_10 16_107 16_118 16_22 16_51 16_81
    17_10 17_107 17_118 17_22 17_51 17_81 18_10 18_107 18_118 18_22 18_51 18_81 19_10 19_107
    19_118 19_22 19_51 19_81`,
  trash: '',
  cold_water: `
    01_111 01_124 01_13 01_139 01_17 01_18 01_21 01_29 01_35 01_5 01_69 01_80 01_82 01_83 01_85
    02_100 02_104 02_111 02_120 02_124 02_13 02_139 02_17 02_18 02_21 02_29 02_46 02_5 02_604
    02_83 03_13 03_17 03_18 03_21 03_29 03_46 03_5 03_85 04_106 04_17 07_111 07_18 07_83 19_111
    19_139 19_18 19_21 19_80 19_83`,
  heat: `
    01_113 01_114 01_125 01_135 01_136 01_138 01_140 01_141 01_145 01_3 01_3_218 01_3_219 01_40
    01_45 01_48 01_50 01_56 01_67 01_7 01_70 01_73 01_75 01_84 01_88 01_95 01_96 02_3 02_40
    02_45 02_50 02_56 02_7 02_75 03_3 03_40 03_45 03_56 03_7 07_132 07_3`,
  hot_water_gkal: `
    heat_energy 01_108 01_110 01_121 01_30 01_33 01_4 01_4_218 01_4_219 01_49 01_63 01_64 01_68
    01_74 01_79 01_91 02_108 02_4 02_63 02_64 02_68 02_79 03_108 03_4 04_108 04_121 07_108
    07_110 07_121 07_133 07_134 07_4 07_79 07_91 15_108 16_108 17_108 18_108 19_108`,
  hot_water: '3 02_110 02_121 02_80 07_80',
  tbo: `
    01_150 01_151 01_6 01_97 02_103 02_144 02_150 02_151 02_533 02_535 02_6 03_144 03_150 03_151
    03_6 04_102 04_105 04_144 04_150 04_151 04_6 07_144 07_150 07_151 07_6 15_144 15_150 15_151
    16_144 16_150 16_151 17_144 17_150 17_151 17_6 18_144 18_150 18_151 19_144 19_150 19_151
    19_6`,
};

/**
 * Each category name is put before its codes, so it maps to itself too. `trim` matters for
 * `trash`, whose list is empty: 'trash ' would otherwise split into 'trash' and '', and an empty
 * code would count as trash. A code listed twice takes the later category.
 */
const categories = new Map(
  Object.entries(CODES).flatMap(([category, codes]) =>
    `${category} ${codes}`
      .trim()
      .split(/\s+/)
      .map((code) => [code, category]),
  ),
);

/** Looks by service category, or by the service code that a meter carries. */
const LOOKS: Record<string, [icon: IconName, color: string]> = {
  electricity: ['bolt', colors.ELECTRICITY_COLOR],
  hot_water: ['tint', colors.HOT_WATER_COLOR],
  'hot-water': ['tint', colors.HOT_WATER_COLOR],
  HW: ['tint', colors.HOT_WATER_COLOR],
  hot_water_gkal: ['hot_water_gkal', colors.HW_PURPLE],
  'HW-GKAL': ['hot_water_gkal', colors.HW_PURPLE],
  'HW-M3': ['hot_water_gkal', colors.HOT_WATER_COLOR],
  cold_water: ['tint', colors.COLD_WATER_COLOR],
  'cold-water': ['tint', colors.COLD_WATER_COLOR],
  heat: ['heat', colors.HEAT_SERVICES],
  tbo: ['rubbish-bin', colors.TBO_SERVICES],
  trash: ['rubbish-bin', colors.TBO_SERVICES],
  default: ['home-roof', colors.OTHERS_SERVICES],
  others: ['home-roof', colors.OTHERS_SERVICES],
  empty: ['home-roof', colors.LIGHT_GRAY],
};

/** The kind of an accounting code; rows of services take glyph and colour by it. */
export const serviceCategory = (code: string) => categories.get(code) ?? 'default';

export const serviceIcon = (key: string) => LOOKS[key]?.[0] ?? 'home-roof';

/**
 * A key without a look gets a computed colour here, so an accounting code passed directly, such as
 * '1', does not get its category's colour.
 */
export const serviceColor = (key: string) => LOOKS[key]?.[1] ?? colorOf(key);

/** Glyph and colour by accounting code, as rows take them. */
export function serviceLook(code: string) {
  // Unknown codes become 'default' before the look is sought, so rows show the common colour and
  // never a computed one: '05_10' gives 'home-roof' and #9061F3.
  const category = serviceCategory(code);
  return { iconName: serviceIcon(category), iconBackgroundColor: serviceColor(category) };
}

/** A colour that stays the same for the same text. */
function colorOf(text: string) {
  let hash = 0;
  for (let index = 0; index < text.length; index++) {
    // `>>> 0` keeps the hash an unsigned 32-bit number. For 'abc' it goes 97, 3105, 96354.
    hash = (Math.imul(hash, 31) + text.charCodeAt(index)) >>> 0;
  }
  // The lowest byte comes first and the top one is dropped: 96354 is 0x17862, which gives 0x62,
  // 0x78 and 0x01.
  const bytes = [hash, hash >>> 8, hash >>> 16].map((byte) => byte & 0xff);
  // Without the padding 0x01 would be a single digit and the colour too short; with it 'abc' gives
  // #627801.
  return `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`;
}
