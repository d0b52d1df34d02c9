/*
 * Sends a written complaint, with its files, for the account and the ticket named by the route.
 * Submitting has a fixed order: the attachments become ids, the complaint is created under the
 * loading overlay, and the customer is thanked. Marking the ticket in the store and closing the
 * page are left to the callback given to `thank`.
 */
import { Button } from '#/components/buttons/Button';
import { idsToSend, useAttachments } from '#/components/form/attachments';
import { useForm } from '#/components/form/useForm';
import { useThanks } from '#/components/messages/useThanks';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { useClose } from '#/components/page/useClose';
import { APPEAL_SENT } from '#/components/sheets/AppealSent';
import { useParams } from '#/core/NavigationService';
import { required } from '#/core/validation';
import { createComplainTicket, setTickets } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';
import { LetterFields } from './LetterFields';

/** A complaint about an appeal that waits too long for its answer. */
export function CreateEvaluationTicket() {
  const { accountId, ticketId } = useParams('CreateEvaluationTicket');
  const dispatch = useAppDispatch();
  const close = useClose();
  const thank = useThanks();
  const attachments = useAttachments<'files'>();

  const form = useForm({
    values: { message: '' },
    rules: { message: [required('Вы не указали текст обращения')] },
    onSubmit: async ({ message }) => {
      const ids = await idsToSend(attachments.places.files);
      // Without ids nothing is created, and the page stays open with its text. An empty array is
      // truthy, so it passes this check.
      if (!ids) return;
      // A rejection leaves `onSubmit` here, so a complaint that failed is neither thanked for nor
      // marked in the store.
      await withLoading(() => dispatch(createComplainTicket(accountId, ticketId, message, ids)));
      thank({ title: APPEAL_SENT }, () => {
        dispatch(setTickets({ complainedOf: ticketId }));
        close();
      });
    },
  });

  return (
    <FormPage buttons={<Button title="Отправить" onPress={form.submit} />}>
      <LetterFields
        message={form.text('message')}
        attachments={attachments}
        sizeLimit="общим размером до 10 МБ"
      />
    </FormPage>
  );
}
