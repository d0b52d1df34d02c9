/*
 * Lists the readings of one meter as they were last billed and last sent, with a row for each of
 * its tariff zones. The whole device comes with the route, so nothing is loaded here, and a part
 * that the device lacks is left out.
 */
import { ChartLegend } from '#/components/charts/ChartLegend';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { zoneColors } from '#/components/style/theme';
import type { ZoneValues } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { zonesOf, zoneTitle } from './readingForm';

/**
 * What a meter showed when it was last billed, and what was sent since. No control leads here yet.
 */
export function AccountPersonalMeterInfo() {
  const { device } = useParams('AccountPersonalMeterInfo');
  const { accepted, sent } = device;
  // Zone `t1` takes its text from `t1_formatted`, or a dash if there is none. Colours go by
  // position, so a zone has the same one in both lists.
  const readings = (title: string, values: ZoneValues) => (
    <>
      <PageContentTitle title={title} />
      <ChartLegend
        entries={zonesOf(device).map((zone, index) => ({
          title: zoneTitle(device, zone),
          value: values[`${zone}_formatted`] ?? '-',
          color: zoneColors[index],
        }))}
      />
    </>
  );
  return (
    <Page>
      {accepted &&
        readings(
          `Последние показания от ${accepted.date || '-'}, учтенные в счете за ${accepted.period || '-'}`,
          accepted,
        )}
      {sent && readings(`Последние переданные показания от ${sent.date || '-'}`, sent)}
    </Page>
  );
}
