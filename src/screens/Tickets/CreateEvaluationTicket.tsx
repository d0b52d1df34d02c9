import { Button } from '#/components/buttons/Button';
import { fileLimits, idsToSend, useAttachments } from '#/components/form/attachments';
import { InputFile } from '#/components/form/InputFile';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { NavigationService, useParams } from '#/core/NavigationService';
import { required } from '#/core/validation';
import { createComplainTicket } from '#/store/slices/tickets';
import { useAppDispatch } from '#/store/store';
import { SendingConsent } from './SendingConsent';

/** A complaint about an appeal that waits too long for its answer. */
export function CreateEvaluationTicket() {
  const { accountId, ticketId } = useParams('CreateEvaluationTicket');
  const dispatch = useAppDispatch();
  const { places, add, remove, repeat } = useAttachments<'files'>();
  const files = places.files ?? [];

  const form = useForm({
    values: { message: '' },
    rules: { message: [required('Вы не указали текст обращения')] },
    onSubmit: async ({ message }) => {
      const ids = await idsToSend(files);
      if (!ids) return;
      await dispatch(createComplainTicket(accountId, ticketId, message, ids));
      NavigationService.goBack();
    },
  });

  return (
    <FormPage buttons={<Button title="Отправить" isLoading={form.busy} onPress={form.submit} />}>
      <InputText
        {...form.field('message')}
        title="Текст обращения"
        placeholder="Введите Ваш вопрос"
        required
        multiline
        style={{ minHeight: 150 }}
      />
      <InputFile
        title="Прикрепить файлы"
        subtitle={fileLimits('общим размером до 10 МБ')}
        files={files}
        onFilesAdd={(picked) => add('files', picked)}
        onFileDelete={(file) => remove('files', file)}
        onFileRepeat={(file) => repeat('files', file)}
      />
      <SendingConsent />
    </FormPage>
  );
}
