/*
 * Shows the current period as a row and opens one of two sheets to change it: the named presets,
 * or the choice of months. Without presets the row leads straight to the months. The period itself
 * belongs to the caller, and each choice goes out through `onChange`.
 */
import { useState } from 'react';
import { PickerTitle } from '#/components/form/PickerTitle';
import { PageRow } from '#/components/rows/PageRow';
import { formatPeriodRange, isSamePeriod, type MonthRange } from '#/core/dates';
import { MonthModal } from './MonthModal';
import { OptionList } from './OptionList';
import { Sheet } from './Sheet';

interface Props {
  period: MonthRange;
  onChange: (period: MonthRange) => void;
  /** Periods that are offered by name, before the choice of months. */
  presets?: Record<string, MonthRange>;
}

/**
 * Both id and title of the extra row. It is looked up in `presets` like the others, so no preset
 * may bear this name.
 */
const OWN = 'Выбрать период';

/** Chooses the months that a list shows. */
export function PeriodFilter({ period, onChange, presets = {} }: Props) {
  // One state for both sheets, so they are never asked to be open together; undefined closes both.
  const [opened, setOpened] = useState<'presets' | 'months'>();
  const names = Object.keys(presets);
  // Found by comparing months, so a period picked by hand that equals a preset is shown under its
  // name; the first match wins.
  const chosen = names.find((name) => presets[name] && isSamePeriod(presets[name], period));

  // The extra row gives no range: nothing is reported then, and the months open in place of the
  // presets.
  const choose = (range?: MonthRange) => {
    if (range) onChange(range);
    setOpened(range ? undefined : 'months');
  };

  return (
    <>
      <PickerTitle text="Выберите период" />
      <PageRow
        iconName="calendar"
        title={chosen ?? formatPeriodRange(period)}
        rightIconName="chevron-right"
        onPress={() => setOpened(names.length ? 'presets' : 'months')}
      />
      <Sheet
        visible={opened === 'presets'}
        onClose={() => setOpened(undefined)}
        title="Выберите период"
        scrolls={false}
      >
        <OptionList
          options={[...names, OWN].map((title) => ({ id: title, title }))}
          selected={[chosen ?? OWN]}
          onPress={({ title }) => choose(presets[title])}
        />
      </Sheet>
      <MonthModal
        visible={opened === 'months'}
        range={period}
        onClose={() => setOpened(undefined)}
        onChange={(range) => {
          setOpened(undefined);
          onChange(range);
        }}
      />
    </>
  );
}
