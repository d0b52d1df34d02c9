/*
 * Pages through months, shows what each meter read in them, and opens the readings from one source
 * in a sheet. The readings come from openedReadings in the store, which the list of months fills
 * before it navigates here; the one request made is for the meter devices, which supply the units.
 * The helpers of readingHistory group the readings by month, then by meter, then by source. A
 * pressed group becomes local state, from which detailsOf fills the sheet.
 */
import { useEffect, useState } from 'react';
import { Page } from '#/components/page/Page';
import { Pager } from '#/components/page/Pager';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import { serviceLook } from '#/components/style/servicePresentation';
import { fonts, inks } from '#/components/style/theme';
import { useParams } from '#/core/NavigationService';
import { accountFetchMeterDeviceList } from '#/store/slices/account/meters';
import { useAppDispatch, useAppSelector } from '#/store/store';
import {
  metersIn,
  monthsOf,
  type Readings,
  sourcesOf,
  valueLines,
  valuesOf,
} from './readingHistory';

const SOURCE = 'Источник поступления показаний';

/** The months of the readings history: what each meter showed, and who said so. */
export function AccountMeterDetailStatisticsScreen() {
  const { period } = useParams('AccountMeterDetailStatistics');
  const readings = useAppSelector(({ statistics }) => statistics.openedReadings);
  // Time goes from left to right.
  const months = monthsOf(readings).reverse();
  // Worked out once, at mount, from the period in the route; afterwards the pager moves it. It
  // counts in the reversed list, so with three months and the newest one opened it starts at 2.
  const [selected, setSelected] = useState(() =>
    months.findIndex((month) => month.period === period),
  );
  const [opened, setOpened] = useState<Readings>();
  const unitOf = useUnits();

  return (
    <Page scrolls={false}>
      <Pager
        titles={months.map(({ title }) => title)}
        index={selected}
        onChange={setSelected}
        renderPage={(index) =>
          metersIn(readings, months[index]?.period).map((meter) => (
            <MeterReadings
              key={`${meter[0].code} ${meter[0].number}`}
              readings={meter}
              unit={unitOf(meter[0].number)}
              onPress={setOpened}
            />
          ))
        }
      />
      <DetailSheet details={opened && detailsOf(opened)} onClose={() => setOpened(undefined)} />
    </Page>
  );
}

/** The units of a household's meters; those of a contract are listed premise by premise. */
function useUnits() {
  const { accountId, isEntity } = useParams('AccountMeterDetailStatistics');
  const dispatch = useAppDispatch();
  const meters = useAppSelector(({ account }) => account.meterDevices[accountId]?.meters);
  // A contract makes no request here, and a household makes one just while the store has no meters
  // for the account.
  const isMissing = !meters && !isEntity;
  useEffect(() => {
    if (isMissing) dispatch(accountFetchMeterDeviceList(accountId));
  }, [dispatch, isMissing, accountId]);
  // The store keys the meters by id, while a reading is matched by its number, so the values are
  // searched. The unit is undefined without a match, and until the meters have arrived.
  return (number: string) =>
    Object.values(meters ?? {}).find((meter) => meter.number === number)?.unit;
}

interface MeterProps {
  readings: Readings;
  /**
   * May be missing: the heading then drops it before joining, so a value of 125 stands alone, with
   * no line break after it.
   */
  unit?: string;
  onPress: (readings: Readings) => void;
}

/** One meter in one month; behind each source are its readings. */
function MeterReadings({ readings, unit, onPress }: MeterProps) {
  // The first reading speaks for the whole group, which works because metersIn has gathered the
  // readings of one meter. The group must not be empty, or taking it apart here would throw.
  const [{ code, name, number }] = readings;
  const [value] = valuesOf(readings[0]);
  return (
    <CollapsiblePlatform
      {...serviceLook(code)}
      title={name}
      titleStyle={fonts.FONT_B15S}
      subtitle={`№ПУ ${number}`}
      subtitleStyle={{ color: inks.GRAY }}
      right={[value, unit].filter(Boolean).join('\n')}
      rightStyle={{ color: inks.ORANGE }}
    >
      {sourcesOf(readings).map((group) => (
        <PageRow
          key={group[0].source[0]}
          title={SOURCE}
          titleStyle={fonts.FONT_B15R}
          right={group[0].source[0]}
          onPress={() => onPress(group)}
        />
      ))}
    </CollapsiblePlatform>
  );
}

/**
 * Each reading gives three rows, so a group of two gives six, in the order of the group. The
 * heading comes from the first reading, since the group belongs to one meter.
 */
const detailsOf = (readings: Readings): Details => ({
  ...serviceLook(readings[0].code),
  title: readings[0].name,
  left: `№ПУ ${readings[0].number}`,
  rows: readings.flatMap((item) => [
    { title: 'Дата передачи показаний', body: item.date },
    { title: 'Показания', body: valueLines(item) },
    { title: SOURCE, body: item.source },
  ]),
});
