/*
 * Asks for a star rating in a sheet, with a question that fits what the customer has just done. A
 * good rating is sent as a positive review and leads to the store, after which the sheet closes. A
 * lower one opens a message form; sending it gives a negative review and, if something was
 * written, a ticket, and ends with a note of thanks for the message. The steps live in one state,
 * and the form's handler drives the last of them.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InputRating } from '#/components/form/InputRating';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { Success } from '#/components/messages/Success';
import { colors, fonts, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { device } from '#/platform/device';
import { visitStore } from '#/services/openStore';
import { persistently } from '#/services/session';
import { createTicket } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';
import { Sheet } from './Sheet';

const PLEA = 'Поделитесь мнением, оцените приложение Корвилан';

/** What has just worked for the customer, and how the reviews tell it. */
const OCCASIONS = {
  send_meters: {
    question: `Вам удобно передавать показания в Личном кабинете? ${PLEA}`,
    type: 'Оценка NPS после передачи показаний',
  },
  payment: {
    question: `Вам нравится оплачивать счета в Личном кабинете? ${PLEA}`,
    type: 'Оценка NPS после оплаты',
  },
  add_account: {
    question: `Легко ли Вы добавили лицевой счёт? ${PLEA}`,
    type: 'Оценка NPS после добавления лицевого счета',
  },
  subscribe_detail: {
    question: `Перейти на электронную квитанцию было легко? ${PLEA}`,
    type: 'Оценка NPS после изменения способа получения квитанции',
  },
  profile: {
    question: `Оформить обращение в Личном кабинете было легко? ${PLEA}`,
    type: 'Оценка NPS после изменения данных профиля',
  },
  auto_payment: { question: PLEA, type: 'Оценка NPS после подключения автоплатежа' },
  none: { question: PLEA, type: '' },
};

interface FormProps {
  /**
   * Picks the question and the review's type; without it the general plea is shown.
   */
  sourceId?: keyof typeof OCCASIONS;
  /** The account that the occasion was about. */
  personalData?: Id;
  onClose: () => void;
}

interface Props extends FormProps {
  visible: boolean;
}

/** Asks for a rating: a good one leads to the store, a bad one to a few words to the company. */
export const RatingModalComponent = ({ visible, ...form }: Props) => (
  <Sheet visible={visible} onClose={form.onClose} label="Оценка">
    <Rating {...form} />
  </Sheet>
);

/**
 * The lowest rating that leads to the store: 4 does, 3 opens the message form.
 */
const GOOD = 4;

function Rating({ sourceId = 'none', personalData, onClose }: FormProps) {
  const dispatch = useAppDispatch();
  const [step, setStep] = useState<'rating' | 'complaint' | 'sent'>('rating');
  // Begins at the top, so a press on the button without touching the stars counts as a good
  // rating.
  const [rating, setRating] = useState(5);
  // Remembers that the negative review has gone out, so that sending the form again doesn't create
  // a second one.
  const [isReviewed, setReviewed] = useState(false);
  const { question, type } = OCCASIONS[sourceId];
  // Goes along both with the visit to the store and with the analytics event of a complaint.
  const facts = { rating, accountNumber: personalData, version: device.version, sourceId };

  const review = (sign: '+' | '-', review_text: string | null) => {
    // The customer has said it; whether the review arrives is none of their business.
    KvApi.createReview({ type, rating: sign, review_text }).catch(() => {});
  };

  const rate = () => {
    // Nothing is sent at this point: a low rating becomes a review only when the message form is
    // submitted.
    if (rating < GOOD) return setStep('complaint');
    review('+', null);
    visitStore(facts);
    onClose();
  };

  // The ticket is awaited before the step changes. If loading the ticket form rejects, the closing
  // event and the final screen are not reached, and the customer stays at the form.
  const complain = async ({ message }: { message: string }) => {
    EventsService.setStartEvent('send_feedback_message', { actionId: 'SendFeedBackMsg' });
    // Sent even for a blank message. Only the ticket needs text: three spaces give a review but no
    // ticket.
    if (!isReviewed) review('-', message);
    setReviewed(true);
    if (message.trim()) {
      // Name, phone and email for the ticket come from the ticket form's data, so the customer
      // isn't asked for them here.
      const { user } = (await persistently(() => KvApi.ticketForm({}))).content;
      await dispatch(
        createTicket({
          full_name: user.fio,
          phone: user.contacts.phone,
          email: user.contacts.email,
          account_id: personalData,
          category_code: 'complaints_and_suggestions',
          subcategory_code: 'mobile_application',
          service_code: '',
          message,
          files: [],
        }),
      );
    }
    EventsService.sendEndedEvent('send_feedback_message', { ...facts, result: true });
    setStep('sent');
  };
  // Has to stay above the early return below: hooks must run in the same order at every render.
  const form = useForm({ values: { message: '' }, onSubmit: complain });

  if (step === 'sent') {
    return <Success title="Сообщение успешно отправлено" button="Понятно" onPress={onClose} />;
  }

  return (
    <View style={styles.content}>
      <Text style={styles.question}>{question}</Text>
      <InputRating
        value={rating}
        onChange={(stars) => {
          setRating(stars);
          // Raising the rating takes the message form away again: from 2 to 5 stars the store
          // button returns. Lowering it doesn't open the form by itself; that takes a press on the
          // button.
          if (stars >= GOOD) setStep('rating');
        }}
      />
      {step === 'rating' ? (
        <Button title="Оценить" onPress={rate} />
      ) : (
        <>
          <Text style={styles.plea}>
            Пожалуйста, опишите ситуацию и укажите номер лицевого счета, чтобы мы могли вам помочь
          </Text>
          <InputText
            {...form.text('message')}
            multiline
            autoFocus
            aria-label="Сообщение"
            placeholder="Введите сообщение"
            containerStyle={styles.message}
          />
          <Button title="Отправить" isLoading={form.busy} onPress={form.submit} />
        </>
      )}
    </View>
  );
}

/**
 * `gap` spaces the parts evenly, and the message field's top margin is set to 0 so as not to add
 * to it.
 */
const styles = StyleSheet.create({
  content: { gap: 24, padding: layout.PAGE_PADDING },
  question: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  plea: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  message: { marginTop: 0 },
});
