import type { ReactNode } from 'react';
import { FormGroup } from '#/components/form/FormGroup';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { WarningBlock } from '#/components/messages/WarningBlock';
import type { Id } from '#/core/api/endpoint';
import { useBalance } from '#/screens/Finances/useBalance';
import type { FormPart } from '../../formPart';
import { type Service, type ServiceSum, serviceBy } from './services';

/** How the pickers of an account's services stand while its balance isn't known. */
export function useServicePicker(accountId: Id, empty = 'Нет доступных для операции услуг') {
  const { isLoading, error, onRetry } = useBalance(accountId).page;
  return {
    placeholder: 'Выберите услугу',
    empty,
    isLoading,
    dataError:
      error &&
      'Произошла ошибка при получении баланса услуг, пожалуйста, попробуйте ещё раз или повторите попытку позже',
    onRetry,
  };
}

interface Props {
  form: Pick<FormPart<ServiceSum>, 'value' | 'change' | 'field' | 'text'>;
  /** "Перенос 2" */
  title: string;
  onDelete?: () => void;
  picker: ReturnType<typeof useServicePicker>;
  services: Service[];
  /** Those of the services that may be chosen here. */
  offered: Service[];
  serviceTitle: string;
  serviceHint?: string | false;
  sumTitle: string;
  /** What the sum can't be, said while it is typed. */
  sumError?: string | false;
  required?: boolean;
  /** Fields between the service and the sum. */
  children?: ReactNode;
}

export function ServiceSumFields({ form, title, onDelete, picker, services, ...props }: Props) {
  const sum = form.text('sum');
  return (
    <FormGroup title={title} onDelete={onDelete}>
      <InputPicker
        {...picker}
        {...form.field('service_transfer')}
        title={props.serviceTitle}
        required={props.required}
        description={props.serviceHint}
        data={props.offered}
        value={serviceBy(services, form.value.service_transfer)}
        // What was said about the sum was said about the other service.
        onChange={({ id }) => form.change({ service_transfer: id, sum: form.value.sum })}
      />
      {props.children}
      <InputDecimal
        {...sum}
        title={props.sumTitle}
        required={props.required}
        placeholder="0.00"
        places={2}
        error={sum.error || props.sumError || undefined}
      />
    </FormGroup>
  );
}

export const OwnersOnly = () => (
  <WarningBlock text="Обращаем Ваше внимание, что оформить заявку на перенос денежных средств может только собственник или официальный представитель. Требуется приложить подтверждающие документы" />
);
