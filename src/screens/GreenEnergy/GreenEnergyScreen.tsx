/*
 * Draws the green energy programme: a greeting, the plant at its stage, a row of medals and a
 * table of contributions. The record lives in the store's profile slice; the screen dispatches its
 * loading and renders the body once the record is there. The body turns the record into one
 * summary that feeds the plant, the scale, the badge, the medals and the sheet, while the table
 * reads the contributions directly. One piece of local state names the open story, and both the
 * panel under the plant and the medals set it to open the same sheet.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Touchable } from '#/components/buttons/Touchable';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { ScrollArea } from '#/components/page/ScrollArea';
import { useLoaded } from '#/components/page/useLoaded';
import { Sheet } from '#/components/sheets/Sheet';
import { useLargeLetters, useLetterScale } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { GreenEnergy } from '#/core/api/records';
import { formatDate } from '#/core/dates';
import { openPage } from '#/core/openPage';
import { regionalUrl } from '#/core/regions';
import { getGreenEnergyList } from '#/store/slices/profile';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { EcoContribution } from './EcoContribution';
import { greenEnergySummary, greenEnergyTable } from './greenEnergySummary';
import { type Medal, MedalPicture } from './MedalPicture';
import { MedalStory, medalNames } from './MedalStory';
import { PlantPicture } from './PlantPicture';
import { StageScale } from './StageScale';
import { TreesBadge } from './TreesBadge';

/** What the customer's payments for green energy have grown into. */
export function GreenEnergyScreen() {
  const dispatch = useAppDispatch();
  const greenEnergy = useAppSelector((state) => state.profile.greenEnergy);
  // Serves both useLoaded and the page's own refresh, so the two go through the same action and
  // the result reaches the screen by way of the store.
  const load = () => dispatch(getGreenEnergyList());
  // A record with an empty list of contributions still counts as loaded, because the test is for
  // the record itself. The empty case is handled further down, in the greeting, the panel and the
  // table.
  const page = useLoaded(!!greenEnergy, load, { isRefreshed: true });
  return (
    <Page {...page} onRefresh={load}>
      {greenEnergy && <Programme greenEnergy={greenEnergy} />}
    </Page>
  );
}

function Programme({ greenEnergy }: { greenEnergy: GreenEnergy }) {
  // Widths that hold text are multiplied by this, so they grow with the letters: a medal's column
  // of 100 becomes 130 at a scale of 1.3.
  const scale = useLetterScale();
  // With large letters the panel wraps its figures onto further lines instead of pressing them
  // into one row.
  const isLarge = useLargeLetters();
  // One value says both whether the sheet is open and what is in it: undefined means closed, 'eco'
  // the ecological contribution, and a medal's key the story of that medal. Two stories can't be
  // open at once.
  const [story, setStory] = useState<Medal | 'eco'>();
  const summary = greenEnergySummary(greenEnergy);
  // Judged by the list of contributions and not by the stage, because the stage can't show that
  // nothing was paid: a count of 0 gives 0 % 12, which is 0 and falls back to 12, the same as a
  // grown tree.
  const hasPlant = summary.contributions > 0;
  // Clearing the story hides the sheet and takes away its content in one step, since both are
  // chosen by the same value.
  const close = () => setStory(undefined);

  return (
    <>
      <Greeting hasPlant={hasPlant} />
      <View style={styles.picture}>
        <PlantPicture stage={summary.stage} />
        {hasPlant ? (
          <Touchable
            onPress={() => setStory('eco')}
            style={[styles.panel, isLarge && styles.wrapped]}
          >
            <TreesBadge count={summary.trees} />
            <Figure label="Эковклад">{`-${summary.co2} кг СО2`}</Figure>
            <Figure label="Стадия роста">{`${summary.stage} / 12`}</Figure>
            <Figure label="Дата">{formatDate(new Date())}</Figure>
          </Touchable>
        ) : (
          <View style={[styles.panel, styles.emptyPanel]}>
            <Text style={styles.bold}>Здесь пока ничего не посажено...</Text>
            <Text style={styles.text}>Внесите первый взнос, и здесь появится саженец!</Text>
          </View>
        )}
        <StageScale stage={summary.stage} />
      </View>

      <PageContentTitle title="Ваши награды" />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {(Object.entries(summary.medals) as [Medal, number][]).map(([medal, count]) => (
          <Touchable
            key={medal}
            onPress={() => setStory(medal)}
            style={[styles.medal, { width: 100 * scale }]}
          >
            <View style={count === 0 && styles.unearned}>
              <MedalPicture medal={medal} size={72} />
            </View>
            <Text style={styles.medalName}>{medalNames[medal]}</Text>
            {count > 0 && <Text style={styles.bold}>{`x${count}`}</Text>}
          </Touchable>
        ))}
      </ScrollView>

      <PageContentTitle title="Статистика" />
      <Contributions greenEnergy={greenEnergy} />

      <Sheet
        visible={story !== undefined}
        onClose={close}
        label={story === 'eco' ? 'Ваш экологический вклад' : story && medalNames[story]}
      >
        {story === 'eco' && <EcoContribution {...summary} onClose={close} />}
        {story && story !== 'eco' && (
          <MedalStory medal={story} isEarned={summary.medals[story] > 0} onClose={close} />
        )}
      </Sheet>
    </>
  );
}

/**
 * A caption above its value. A value with white space in it, such as "3 / 12", may shrink and
 * break onto a second line; one without, such as "05.03.2024", has nowhere to break and keeps its
 * full width.
 */
const Figure = ({ label, children }: { label: string; children: string }) => (
  <View style={[styles.figure, /\s/.test(children) && styles.breakable]}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{children}</Text>
  </View>
);

function Greeting({ hasPlant }: { hasPlant: boolean }) {
  const { name, branch_code } = useAppSelector((state) => state.profile.client);
  // There may be no address for the branch, and the markup below allows for it: the link turns
  // into plain words and the button is left out. So openProgramme can be pressed only when there
  // is a page to open.
  const page = regionalUrl(branch_code, '/green-energy/');
  const openProgramme = () => openPage(page, 'Не удалось открыть ссылку');
  return (
    <View style={styles.greeting}>
      <Text role="heading" style={styles.hello}>
        {name ? `${name}, инвестиции` : 'Инвестиции'} в зелёную энергию – отличный способ помочь
        сохранить планету: она производится из возобновляемых источников и почти не загрязняет
        окружающую среду.
      </Text>
      {hasPlant ? (
        <Text style={styles.text}>
          Продолжайте{' '}
          {page ? (
            <Text role="link" onPress={openProgramme} style={styles.link}>
              принимать участие
            </Text>
          ) : (
            'принимать участие'
          )}{' '}
          в инвестициях, каждый Ваш вклад очень важен!
        </Text>
      ) : (
        <>
          <Text style={styles.text}>
            Примите участие при следующей оплате услуги и вырастите свое виртуальное растение!
          </Text>
          {page && <Button title="Условия акции" onPress={openProgramme} style={styles.green} />}
        </>
      )}
    </View>
  );
}

function Contributions({ greenEnergy: { green_energy } }: { greenEnergy: GreenEnergy }) {
  const scale = useLetterScale();
  // The table puts its headings first even for an empty list, so without this return the customer
  // would see a lone row of headings.
  if (green_energy.length === 0) {
    return (
      <Text style={[styles.text, styles.none]}>
        У Вас пока нет ни одного вклада в зеленую энергию
      </Text>
    );
  }
  return (
    <ScrollArea horizontal contentContainerStyle={styles.row}>
      <View role="table" style={styles.table}>
        {greenEnergyTable(green_energy).map((cells, line) => (
          <View key={line} role="row" style={[styles.line, line > 0 && styles.separated]}>
            {cells.map((cell, column) => (
              <Text
                key={column}
                role={line === 0 ? 'columnheader' : 'cell'}
                style={[styles.cell, { width: 112 * scale }, line === 0 && styles.heading]}
              >
                {cell}
              </Text>
            ))}
          </View>
        ))}
      </View>
    </ScrollArea>
  );
}

/**
 * The hidden overflow of picture matters: the layers of PlantPicture let their drawing run past
 * their own edges, and this frame is what cuts it off.
 */
const styles = StyleSheet.create({
  greeting: { gap: 12, padding: layout.PAGE_PADDING },
  hello: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  bold: { ...fonts.FONT_B15S, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  link: { color: inks.GREEN, textDecorationLine: 'underline' },
  green: { backgroundColor: inks.GREEN },
  picture: { justifyContent: 'space-between', height: 340, padding: 12, overflow: 'hidden' },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    padding: 10,
    borderRadius: 12,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  wrapped: { flexWrap: 'wrap', justifyContent: 'flex-start' },
  emptyPanel: { flexDirection: 'column' },
  figure: { gap: 2 },
  breakable: { flexShrink: 1 },
  label: { ...fonts.FONT_C12, color: colors.BLACK_69 },
  value: { ...fonts.FONT_B13, color: colors.SIGNAL_BLACK },
  row: { gap: 12, padding: layout.PAGE_PADDING },
  medal: { alignItems: 'center', gap: 4 },
  unearned: { opacity: 0.3 },
  medalName: { ...fonts.FONT_C13, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  none: { padding: layout.PAGE_PADDING },
  table: {
    borderWidth: 0.5,
    borderColor: colors.GAINSBOROUGH,
    borderRadius: 10,
    backgroundColor: colors.WHITE,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.12)',
  },
  line: { flexDirection: 'row', alignItems: 'center' },
  separated: { borderTopWidth: 0.5, borderTopColor: colors.GAINSBOROUGH },
  cell: { ...fonts.FONT_C13, padding: 8, color: colors.SIGNAL_BLACK },
  heading: { ...fonts.FONT_B13, paddingVertical: 16 },
});
