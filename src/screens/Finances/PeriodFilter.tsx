/*
 * Shows the chosen period as a row and lets the user change it through two sheets, one with
 * presets and one for picking months. The period itself belongs to the parent; the state here says
 * just which sheet is open. A preset is reported at once, whereas own months first wait for the
 * preset sheet to finish closing.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { PickerTitle } from '#/components/form/PickerTitle';
import { PageRow } from '#/components/rows/PageRow';
import { MonthModal, type MonthRange } from '#/components/sheets/MonthModal';
import { OptionList } from '#/components/sheets/OptionList';
import { Sheet } from '#/components/sheets/Sheet';

export interface Period extends MonthRange {
  title: string;
}

/**
 * Both ends are taken from the moment of the call, so two calls give slightly different dates for
 * the same title.
 */
const lastYears = (title: string, years: number): Period => ({
  title,
  start: dayjs().subtract(years, 'year'),
  end: dayjs(),
});

export const lastYear = () => lastYears('Последние 12 месяцев', 1);
const always = () => lastYears('Всё время', 20);

const OWN = 'Выбрать период';

/** Chooses the months that a list shows. */
export function PeriodFilter({
  period,
  onChange,
}: {
  period: Period;
  onChange: (period: Period) => void;
}) {
  // One sheet opens only when the other has gone.
  const [opened, setOpened] = useState<'presets' | 'soonMonths' | 'months'>();
  // Built anew on each render, which is why presets are recognised by their title and not by their
  // dates.
  const presets = [lastYear(), always()];
  const options = [...presets.map(({ title }) => title), OWN].map((title) => ({
    id: title,
    title,
  }));
  // A title made from picked months matches no preset, and then the entry for an own period is
  // marked as selected.
  const isPreset = presets.some(({ title }) => title === period.title);

  const choose = (title: string) => {
    const preset = presets.find((candidate) => candidate.title === title);
    if (preset) onChange(preset);
    // 'soonMonths' shows neither sheet: the first one closes, and its `onClosed` moves on to
    // 'months'. After a preset or a plain dismissal the state is undefined and nothing follows.
    setOpened(preset ? undefined : 'soonMonths');
  };

  return (
    <>
      <PickerTitle text="Выберите период" />
      <PageRow
        iconName="calendar"
        title={period.title}
        rightIconName="chevron-right"
        onPress={() => setOpened('presets')}
      />
      <Sheet
        visible={opened === 'presets'}
        onClose={() => setOpened(undefined)}
        onClosed={() => opened === 'soonMonths' && setOpened('months')}
        title="Выберите период"
        scrolls={false}
      >
        <OptionList
          options={options}
          selected={[isPreset ? period.title : OWN]}
          onPress={({ title }) => choose(title)}
        />
      </Sheet>
      <MonthModal
        visible={opened === 'months'}
        range={period}
        onClose={() => setOpened(undefined)}
        onChange={({ start, end }) => {
          setOpened(undefined);
          // Such a title is the two months joined by a hyphen, even when both are the same month.
          const title = [start, end].map((month) => month.format('MMM YYYY')).join(' - ');
          onChange({ title, start, end });
        }}
      />
    </>
  );
}
