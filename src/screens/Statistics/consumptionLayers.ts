import type { Layer } from '#/components/charts/StackedAreas';
import { colors, zoneColors } from '#/components/style/theme';
import type { ConsumptionItem } from '#/core/api/records';
import { zoneConsumptionTitles, zones } from '#/core/constants';

/** A meter that doesn't say counts as one of three zones; a fourth zone is never shown. */
const zonesOf = ({ zoning }: ConsumptionItem) => zones.slice(0, zoning || zones.length);

/** The zones of a month with their titles and readable values. */
export function zoneEntries(month: ConsumptionItem) {
  const used = zonesOf(month);
  const titles = zoneConsumptionTitles[month.zoning || used.length] ?? [];
  return used.map((zone, place) => ({
    title: titles[place] ?? '',
    value: month.data[`${zone}_formatted`] ?? '-',
    color: zoneColors[place],
  }));
}

/**
 * The tariff zones of the chosen month as areas that lie upon each other: the first one reaches as
 * high as all together. A zone that a month doesn't have adds nothing.
 */
export function consumptionLayers(months: ConsumptionItem[], chosen: ConsumptionItem) {
  const used = zonesOf(chosen);
  const layers = used.map(
    (_, place): Layer => ({
      color: zoneColors[place] ?? colors.SIGNAL_BLACK,
      values: months.map(({ data }) =>
        used.slice(place).reduce((sum, zone) => sum + Number(data[zone] ?? 0), 0),
      ),
    }),
  );
  const values = layers.flatMap((layer) => layer.values);
  // A correction may take off more than the month used.
  return {
    layers,
    min: Math.floor(Math.min(0, ...values)),
    max: Math.ceil(Math.max(0, ...values)),
  };
}
