/*
 * Lists the appeals of one account page by page and opens one at a press. Rows come from the store
 * when it holds a list for the account, so they show before a new page arrives, and from the
 * paging hook otherwise. A route can also ask for a new appeal straight away; that wish is taken
 * back in the route before it is carried out.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { PagedList } from '#/components/page/PagedList';
import { usePages } from '#/components/page/usePages';
import { Icon } from '#/components/pictures/Icon';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts } from '#/components/style/theme';
import type { Ticket } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { fetchTickets } from '#/store/slices/tickets';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { writeTicket } from './NewTicketButton';

/**
 * How many appeals are asked for at a time.
 */
const PAGE = 10;

/** The appeals of one account, the newest first. */
export function TicketsScreen() {
  const route = useParams('Tickets');
  const { accountId, number } = route;
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  // What is known from before can be read at once; the pages bring it up to date.
  const held = useAppSelector((state) => state.tickets.lists[accountId]);
  // The pages are fetched through the store, which is why the list below can prefer the held rows.
  // The count of those rows is passed along, undefined while there is no list.
  const pages = usePages(PAGE, (part) => dispatch(fetchTickets(accountId, part)), held?.length);

  // An effect event reads the route of the latest render without making it a dependency of the
  // effect.
  const begin = useEffectEvent(() => {
    if (!route.goToCreate) return;
    // Cleared first, so that mounting again with the same route doesn't open another new appeal.
    navigation.setParams({ goToCreate: false });
    writeTicket(route);
  });
  // Runs on mounting; a flag set on a screen that is already open isn't noticed here.
  useEffect(() => begin(), []);

  // An empty held list still wins over the rows of the pages, as "??" passes on only null and
  // undefined.
  return (
    <Page scrolls={false}>
      <PagedList
        pages={{ ...pages, rows: held ?? pages.rows }}
        renderRow={(ticket, _, isLast) => (
          <TicketRow
            ticket={ticket}
            isLast={isLast}
            onPress={() =>
              NavigationService.navigate('TicketDetail', {
                id: accountId,
                number,
                ticketId: ticket.id,
                numberFormatted: ticket.number_formatted,
              })
            }
          />
        )}
        empty={<NoTickets />}
        failure="Произошла ошибка при получении списка обращений, пожалуйста, попробуйте позже или обратитесь в техническую поддержку"
      />
    </Page>
  );
}

const NoTickets = () => (
  <View style={styles.none}>
    <Text style={styles.word}>Обращений пока не создано</Text>
    <View style={styles.disc}>
      <Icon name="open-book" size={72} color={colors.CARROT_ORANGE} />
    </View>
  </View>
);

interface RowProps {
  ticket: Ticket;
  isLast: boolean;
  onPress: () => void;
}

/**
 * The answer alone decides the mark: with one it is green and read out as answered, without one it
 * keeps the plain colour. A ticket numbered 125 is headed "№ 125", one without a number as a new
 * appeal.
 */
const TicketRow = ({ ticket, isLast, onPress }: RowProps) => (
  <PageRow iconName="open-book" isLastElement={isLast} onPress={onPress}>
    <View style={styles.texts}>
      <View style={styles.line}>
        <View
          role="img"
          aria-label={ticket.answer ? 'Есть ответ' : 'В обработке'}
          style={[styles.mark, !!ticket.answer && styles.answered]}
        />
        <Text style={styles.number}>
          {ticket.number ? `№ ${ticket.number}` : 'Новое обращение'}
        </Text>
        <Text style={styles.date}>{ticket.created_at}</Text>
      </View>
      <Text style={styles.topic}>
        {ticket.category.name}/{ticket.subcategory.name}
      </Text>
    </View>
  </PageRow>
);

const styles = StyleSheet.create({
  none: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 32 },
  word: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  disc: { padding: 36, borderRadius: 72, backgroundColor: colors.WHITE_ORANGE },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  mark: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.GAINSBOROUGH },
  answered: { backgroundColor: colors.FERN_CRAIOLA },
  number: { ...fonts.FONT_B15S, flexGrow: 1, color: colors.GRAYISH_BLUE },
  date: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  topic: { ...fonts.FONT_C13, color: colors.SIGNAL_BLACK },
});
