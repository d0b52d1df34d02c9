/*
 * Draws the consumption of a meter as stacked areas and lists the figures of the chosen month in a
 * legend. consumptionLayers supplies the areas and the ends of the scale, and zoneEntries supplies
 * the figures for both the month descriptions and the legend. The chosen index is local state that
 * the chart, the areas and the legend share.
 */
import { useState } from 'react';
import { ChartLegend } from '#/components/charts/ChartLegend';
import { ScrollingChart } from '#/components/charts/ScrollingChart';
import { StackedAreas } from '#/components/charts/StackedAreas';
import type { ConsumptionItem } from '#/core/api/records';
import { shortMonth } from '#/core/dates';
import { consumptionLayers, zoneEntries } from './consumptionLayers';

interface Props {
  /** The oldest first. */
  months: ConsumptionItem[];
  unit: string;
}

/** The consumption of a meter, and the figures of the chosen month. */
export function ConsumptionGraph({ months, unit }: Props) {
  // Starts at the newest month, which is the last: with six months at 5. The value is set at mount
  // only, so a later, shorter list can leave it out of range; the check on chosen covers that, and
  // an empty list too.
  const [selected, setSelected] = useState(months.length - 1);
  const chosen = months[selected];
  if (!chosen) return null;
  const { layers, min, max } = consumptionLayers(months, chosen);

  return (
    <>
      <ScrollingChart
        months={months.map((month) => {
          // The text is expected as a name and a year with a comma and a space between them. The
          // part before becomes the month and the part after is turned into a number for
          // shortMonth.
          const [name = '', year] = month.period_formatted.split(', ');
          const figures = zoneEntries(month).map(({ title, value }) => `${title} ${value}`);
          return {
            label: shortMonth({ month: name, year: Number(year) }),
            description: `${month.period_formatted}: ${figures.join(', ')}`,
          };
        })}
        selected={selected}
        onSelect={setSelected}
        step={65}
        min={min}
        max={max}
        unit={`Всего\n${unit}`}
      >
        {(plot) => <StackedAreas layers={layers} selected={selected} plot={plot} />}
      </ScrollingChart>
      <ChartLegend
        entries={[
          ...zoneEntries(chosen),
          { title: 'Дата передачи', value: chosen.date },
          ...(chosen.source ?? []).map((value) => ({ title: 'Информация', value })),
        ]}
      />
    </>
  );
}
