/*
 * Shows one appeal out of the store, found by the account and ticket ids of the route, with the
 * follow-ups its data allow: a rating, a complaint about the wait, the files of the answer. An
 * appeal that isn't in the held lists leaves the question blank and reads as still being
 * processed. The complaint is written on another screen. A mark in the shared tickets state tells
 * this one which appeal was complained of, and a sheet then gives thanks once the screen is in
 * front again.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Success } from '#/components/messages/Success';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { APPEAL_SENT } from '#/components/sheets/AppealSent';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import { NavigationService, useParams } from '#/core/NavigationService';
import { setTickets } from '#/store/slices/tickets';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { AnswerFiles } from './AnswerFiles';
import { Rating } from './Rating';

/** An appeal with its answer, to be rated, or asked for when it's late. */
export function TicketDetailScreen() {
  const { id, ticketId } = useParams('TicketDetail');
  // Undefined when the account has no list or the list lacks this ticket, hence the optional
  // chaining below.
  const ticket = useAppSelector((state) =>
    state.tickets.lists[id]?.find((other) => sameId(other.id, ticketId)),
  );
  // Lets a rating that grows at the bottom of the page scroll itself into view.
  const scroll = useRef<ScrollViewInstance>(null);
  const [areFilesShown, setFilesShown] = useState(false);

  return (
    <Page scrollRef={scroll}>
      <PageContentTitle title="Вопрос:" />
      <Letter text={ticket?.message} />
      <PageContentTitle title="Ответ:" />
      {!!ticket?.answer2 && <Letter text={ticket.answer2} />}
      <Letter text={ticket?.answer || 'В обработке'} />
      {!!ticket?.answer && ticket.rating_view && (
        <Rating
          accountId={id}
          ticket={ticket}
          onGrow={() => scroll.current?.scrollToEnd({ animated: true })}
        />
      )}
      <ButtonsContainer>
        {ticket?.can_complain && (
          <Button
            title="Пожаловаться на скорость ответа"
            onPress={() =>
              NavigationService.navigate('CreateEvaluationTicket', { accountId: id, ticketId })
            }
          />
        )}
        {!!ticket?.answer_files?.length && (
          <Button title="Скачать файлы ответа" onPress={() => setFilesShown(true)} />
        )}
      </ButtonsContainer>
      <Sheet visible={areFilesShown} onClose={() => setFilesShown(false)} title="Файлы ответа">
        <AnswerFiles files={ticket?.answer_files ?? []} />
      </Sheet>
      <ComplaintSent ticketId={ticketId} />
    </Page>
  );
}

/**
 * Without a text the frame stays and is empty.
 */
const Letter = ({ text }: { text?: string }) => (
  <View style={styles.letter}>
    <Text selectable style={styles.text}>
      {text}
    </Text>
  </View>
);

/** Thanks the customer who comes back from the complaint. */
function ComplaintSent({ ticketId }: { ticketId: Id }) {
  const dispatch = useAppDispatch();
  // A screen under another one stays mounted, so without this check the sheet could open while the
  // customer is still elsewhere.
  const isFocused = useIsFocused();
  const isSent = useAppSelector((state) => sameId(state.tickets.complainedOf, ticketId));
  const close = () => dispatch(setTickets({ complainedOf: null }));
  // Leaving the page drops the mark too, even if the sheet was never closed; otherwise the next
  // visit to this appeal would give thanks again.
  useEffect(() => () => void dispatch(setTickets({ complainedOf: null })), [dispatch]);
  return (
    <Sheet visible={isFocused && isSent} onClose={close} label={APPEAL_SENT}>
      <Success title={APPEAL_SENT} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  letter: {
    margin: layout.PAGE_PADDING,
    marginBottom: 0,
    padding: layout.PAGE_PADDING,
    borderRadius: 5,
    backgroundColor: colors.MAIN_GRAY,
  },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
});
