/*
 * Shows an account's bills as a list of collapsible months, and the services of one month in a
 * sheet. A month's figures come from monthLines, those of a service from serviceLines, and both
 * are drawn by the same Lines component, so a bill looks alike on both levels. Pressing a month's
 * figures stores its accrual, which opens the sheet; there a pager goes through the services one
 * at a time. The dots that mark debt and overpayment are explained by a legend above the list,
 * drawn with the same component as the figures.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { Pager } from '#/components/page/Pager';
import { Icon } from '#/components/pictures/Icon';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { Accrual, ServiceAccrual } from '#/core/api/records';
import { monthAndYear } from '#/core/dates';
import { useParams } from '#/core/NavigationService';
import { NO_SERVICES } from '#/screens/Finances/useBalance';
import { type Line, monthLines, serviceLines } from './accrualLines';
import { useAccrualPages } from './useAccrualPages';

/** The bills of a household's account: each month as a whole, and behind it service by service. */
export function NewAccountAccrualsScreen() {
  const pages = useAccrualPages(useParams('NewAccountAccrualsScreen').id);
  // The month whose sheet is open. Visibility, title and content all follow from it, so they can't
  // disagree.
  const [opened, setOpened] = useState<Accrual>();
  // Missing and empty services are treated alike: the sheet then shows a message instead of the
  // pager, which needs at least one service to have a page.
  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        header={
          <>
            <PageContentTitle title="Начисления за периоды" />
            <View style={styles.legend}>
              <Balance kind="debt" text="Долг" />
              <Balance kind="overpayment" text="Переплата" />
            </View>
          </>
        }
        more={null}
        empty="Нет начислений за все периоды"
        failure="Не удалось получить начисления с сервера"
        renderRow={(accrual, _, isLast) => (
          <CollapsiblePlatform
            key={accrual.period}
            title={monthAndYear(accrual)}
            titleStyle={fonts.FONT_B17S}
            isLastElement={isLast}
          >
            <Touchable onPress={() => setOpened(accrual)}>
              <Lines lines={monthLines(accrual)} />
              <View style={styles.glass}>
                <Icon name="glass" size={72} color={colors.GRAYISH_BLUE} />
              </View>
            </Touchable>
          </CollapsiblePlatform>
        )}
      />
      <Sheet
        visible={!!opened}
        onClose={() => setOpened(undefined)}
        title={opened && monthAndYear(opened)}
        height={0.9}
        scrolls={false}
      >
        {opened?.services?.length ? (
          <Services services={opened.services} />
        ) : (
          <Message text={NO_SERVICES} />
        )}
      </Sheet>
    </Page>
  );
}

function Services({ services }: { services: ServiceAccrual[] }) {
  // Closing the sheet clears the opened month, which takes this component off the screen. The next
  // month therefore starts at its first service and can't inherit an index beyond its own list.
  const [selected, setSelected] = useState(0);
  // The titles count from one while the index counts from zero: the second of five services has
  // index 1 and the title "2 / 5". An index without a service renders nothing.
  return (
    <Pager
      titles={services.map((_, index) => `${index + 1} / ${services.length}`)}
      labels={['Предыдущая услуга', 'Следующая услуга']}
      index={selected}
      onChange={setSelected}
      renderPage={(index) =>
        services[index] && (
          <>
            <PageRow
              {...serviceLook(services[index].code)}
              title={services[index].name}
              titleStyle={fonts.FONT_B20}
              isLastElement
            />
            <Lines lines={serviceLines(services[index])} />
          </>
        )
      }
    />
  );
}

/**
 * Titles serve as keys, so they have to differ within one bill. Figures are keyed by their kind,
 * which allows a line one debt, one overpayment and one plain figure at most.
 */
const Lines = ({ lines }: { lines: Line[] }) => (
  <View style={styles.lines}>
    {lines.map(({ title, figures }) => (
      <View key={title} style={styles.line}>
        <Text style={styles.title}>{title}</Text>
        <View style={styles.figures}>
          {figures.map((figure) => (
            <Balance key={figure.kind ?? 'plain'} {...figure} />
          ))}
        </View>
      </View>
    ))}
  </View>
);

/**
 * Needs an entry for each kind a figure can have. The dot and the text have colours of their own.
 */
const looks = {
  debt: { dot: colors.RED, ink: inks.RED },
  overpayment: { dot: colors.DARK_MINT, ink: inks.GREEN },
};

/** A figure; what is owed or was paid too much has its colour and a dot. */
function Balance({ text, kind }: Line['figures'][number]) {
  // A figure without a kind has no look: it gets no dot and keeps the grey of the base style,
  // which the ink would otherwise override by coming later in the style array.
  const look = kind && looks[kind];
  return (
    <View style={styles.balance}>
      {look && <View style={[styles.dot, { backgroundColor: look.dot }]} />}
      <Text style={[styles.figure, look && { color: look.ink }]}>{text}</Text>
    </View>
  );
}

/**
 * The magnifying glass lies over the whole block of lines, faint enough to read them through it.
 * In a line the title may shrink and the figures may not, so a long title wraps before an amount
 * is squeezed.
 */
const styles = StyleSheet.create({
  legend: {
    flexDirection: 'row',
    gap: 20,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingTop: 8,
  },
  glass: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.1,
  },
  lines: { paddingHorizontal: layout.PAGE_PADDING, paddingBottom: layout.PAGE_PADDING },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 40,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  title: { ...fonts.FONT_B15R, flexShrink: 1, color: colors.GRAYISH_BLUE },
  figures: { flexShrink: 0, alignItems: 'flex-end', maxWidth: '60%' },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  figure: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE, textAlign: 'right' },
});
