/*
 * Asks the customer to score the answer to a ticket, and shows the score read-only once the ticket
 * carries a rating. The stars decide which list of reasons is offered, and the reason decides
 * whether a free text field appears. Both end up in one comment, without which the button stays
 * disabled. Sending dispatches the evaluation under the loading overlay; the switch to the
 * read-only view comes from ticket.rating in the props, not from local state.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InputRadioGroup } from '#/components/form/InputChoice';
import { InputRating } from '#/components/form/InputRating';
import { InputText } from '#/components/form/InputText';
import { withLoading } from '#/components/page/LoadingOverlay';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import type { Ticket } from '#/core/api/records';
import { showFailure } from '#/core/showFailure';
import { evaluate } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';

/**
 * Serves both as an option and as the value that opens the text field, so both lists must hold
 * this same string.
 */
const OWN_WORDS = 'Свой вариант';

const praises = [
  'Я доволен решением компании',
  'Я доволен скоростью решения вопроса',
  'Текст ответа подробный и понятный',
  OWN_WORDS,
];
const complaints = [
  'Я не получил ответ на свой вопрос',
  'Ответ на мой вопрос был непонятен',
  'Я не согласен с решением компании',
  OWN_WORDS,
];
/**
 * Scores 1 and 2 lead to complaints, 3 and above to praises. A score of 0 would give complaints
 * too, but the list is not drawn before a star is chosen.
 */
const reasonsFor = (score: number) => (score < 3 ? complaints : praises);

interface Props {
  accountId: Id;
  ticket: Ticket;
  /** The block has become higher, and may have grown out of sight. */
  onGrow: () => void;
}

/** How good an answer was: asked once, then only shown. */
export function Rating({ accountId, ticket, onGrow }: Props) {
  const dispatch = useAppDispatch();
  const [score, setScore] = useState(0);
  const [reason, setReason] = useState('');
  const [ownWords, setOwnWords] = useState('');
  // Own words of blanks alone trim to an empty string, which keeps the button disabled.
  const comment = reason === OWN_WORDS ? ownWords.trim() : reason;

  // Has to stay below the hooks: the rating can arrive between two renders, and React needs the
  // same hooks in each.
  if (ticket.rating) {
    return (
      <View style={styles.block}>
        <InputRating value={ticket.rating} />
      </View>
    );
  }

  // Going from 2 stars to 4 clears a chosen complaint, while going from 4 to 5 keeps the praise.
  // The own-words option is in both lists, so it survives every change of score.
  const choose = (stars: number) => {
    setScore(stars);
    if (!reasonsFor(stars).includes(reason)) setReason('');
  };
  // After a failure the score, reason and text are still in state, so the customer can press the
  // button again.
  const send = () =>
    withLoading(() => dispatch(evaluate(accountId, ticket.id, score, comment))).catch(showFailure);

  return (
    <View onLayout={onGrow} style={styles.block}>
      <Text style={styles.plea}>Пожалуйста, оцените качество ответа!</Text>
      <InputRating value={score} onChange={choose} />
      {score > 0 && (
        <>
          <InputRadioGroup
            title="Уточните пожалуйста, что повлияло на вашу оценку"
            options={reasonsFor(score)}
            value={reason}
            onChange={setReason}
            containerStyle={styles.reasons}
          />
          {reason === OWN_WORDS && (
            <InputText
              aria-label={OWN_WORDS}
              placeholder="Текст сообщения"
              multiline
              value={ownWords}
              onChangeText={setOwnWords}
              containerStyle={styles.reasons}
            />
          )}
          <Button title="Отправить" disabled={!comment} onPress={send} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, padding: layout.PAGE_PADDING, paddingTop: 32 },
  plea: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  reasons: { marginTop: 0 },
});
