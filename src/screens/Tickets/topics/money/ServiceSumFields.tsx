import type { ReactNode } from 'react';
import { FormGroup } from '#/components/form/FormGroup';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { type Id, sameId } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { useBalance } from '#/screens/Finances/useBalance';
import type { FormPart } from '../../formPart';
import { AddRow } from '../AddRow';
import { emptySum, type Service, type ServiceSum, serviceBy } from './services';

/** How the pickers of an account's services stand while its balance isn't known. */
export function useServicePicker(accountId: Id, empty = 'Нет доступных для операции услуг') {
  const { isLoading, error, onRetry } = useBalance(accountId).page;
  return {
    placeholder: 'Выберите услугу',
    empty,
    isLoading,
    dataError: error && tryLater('при получении баланса услуг'),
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
  /** What was wrong with the sum may have been mended by another one. */
  isSumRight?: boolean;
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
        error={(!props.isSumRight && sum.error) || props.sumError || undefined}
      />
    </FormGroup>
  );
}

interface ListProps
  extends Pick<Props, 'picker' | 'services' | 'serviceTitle' | 'sumTitle' | 'required'> {
  form: FormPart<ServiceSum[]>;
  onChange: (sums: ServiceSum[]) => void;
  /** What one of them is called: "Перенос". */
  title: string;
  /** Which services may be chosen, as long as they stand nowhere else in the list. */
  isOffered?: (service: Service) => boolean;
  errorOf?: (sum: ServiceSum) => string | false;
  /** The last one has to be complete before there is another. */
  addsWhenFilled?: boolean;
}

/** Sums for any number of services, each of them once. */
export function ServiceSumList({ form, onChange, title, isOffered, errorOf, ...props }: ListProps) {
  const { addsWhenFilled, ...fields } = props;
  const sums = form.value;
  const last = sums.at(-1);
  return (
    <>
      {sums.map((sum, index) => {
        const others = sums.toSpliced(index, 1);
        return (
          <ServiceSumFields
            key={index}
            {...fields}
            form={form.part(index)}
            title={`${title} ${index + 1}`}
            onDelete={sums.length > 1 ? () => onChange(others) : undefined}
            offered={props.services.filter(
              (service) =>
                (isOffered?.(service) ?? true) &&
                !others.some(({ service_transfer }) => sameId(service_transfer, service.id)),
            )}
            sumError={errorOf?.(sum)}
          />
        );
      })}
      <AddRow
        title="Добавить услугу"
        disabled={addsWhenFilled && !(last?.service_transfer && last.sum)}
        onPress={() => onChange([...sums, emptySum])}
      />
    </>
  );
}

export const OwnersOnly = () => (
  <WarningBlock text="Обращаем Ваше внимание, что оформить заявку на перенос денежных средств может только собственник или официальный представитель. Требуется приложить подтверждающие документы" />
);
