/*
 * Leads from a contract to one of its premises, then to a meter there and its form. The outer
 * component loads the premises and the inner one loads the meters and the history of the chosen
 * premise. Both keep just the chosen id and look it up in the stored list at each render, taking
 * the first entry if it is not found. An error takes the place of the content only when there is
 * nothing stored to show.
 */
import { useState } from 'react';
import { Message } from '#/components/messages/Message';
import { useInSight } from '#/components/page/useInSight';
import { ModalPicker, PickerPlaceholder } from '#/components/sheets/ModalPicker';
import { type Id, sameId } from '#/core/api/endpoint';
import type { readingStatus } from '#/screens/Account/accountModel';
import {
  accountFetchPremiseList,
  premiseFetchHistory,
  premiseFetchMeterList,
  premiseKey,
} from '#/store/slices/account/meters';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { DevicesPicker } from './DevicesPicker';
import { MeterSendingComponent } from './MeterSendingComponent';
import { previousConsumption } from './readingForm';

const FAILED = 'Произошла ошибка при получении данных. Повторите попытку позже.';

interface ContractProps {
  organizationId: Id;
  accountId: Id;
  /** Where the contract stands with its readings, which holds for all its premises. */
  status: ReturnType<typeof readingStatus>;
  refreshes: number;
  onSent: () => void;
}

/** The premises of a contract, and the form for one of their meters. */
export function ContractMeters({
  organizationId,
  accountId,
  status,
  refreshes,
  onSent,
}: ContractProps) {
  const dispatch = useAppDispatch();
  const entry = useAppSelector((state) => state.account.premises[accountId]);
  const [chosenId, choose] = useState<Id>();
  const load = () => dispatch(accountFetchPremiseList(organizationId, accountId));
  // Premises that are already in the store are not fetched again here, unlike the meters below.
  useInSight(() => entry?.premises ?? load(), refreshes);

  // This must stand before the next check: a failed first load has no premises either and would
  // look like one still under way.
  if (entry?.isError && !entry.premises) return <Message text={FAILED} onRetry={load} />;
  if (!entry?.premises) return <PickerPlaceholder title="Выберите объект" />;

  // Undefined remains only for an empty list, since a missing choice falls back to the first
  // premise.
  const premise = entry.premises.find(({ id }) => sameId(id, chosenId)) ?? entry.premises[0];
  if (!premise) return <Message text="Для выбранного договора не обнаружено объектов" />;

  // The key makes `PremiseMeters` start over for another premise, so a meter chosen in the former
  // one is forgotten.
  return (
    <>
      <ModalPicker
        title="Выберите объект"
        items={entry.premises.map(({ id, address }) => ({
          id,
          title: address,
          ...status,
        }))}
        selectedItemId={premise.id}
        onChange={choose}
      />
      <PremiseMeters
        key={premise.id}
        {...{ organizationId, accountId, refreshes, onSent }}
        premiseId={premise.id}
      />
    </>
  );
}

/**
 * The contract's status is shown on the rows of premises and is not needed further down.
 */
interface PremiseProps extends Omit<ContractProps, 'status'> {
  premiseId: Id;
}

function PremiseMeters({ organizationId, accountId, premiseId, refreshes, onSent }: PremiseProps) {
  const dispatch = useAppDispatch();
  // Names the premise in three uses: for the requests, for the key of its entry in the store and
  // for the form that sends the readings.
  const place = { organization_id: organizationId, account_id: accountId, premise_id: premiseId };
  const entry = useAppSelector((state) => state.account.premiseMeters[premiseKey(place)]);
  const [chosenId, choose] = useState<Id>();
  // The flag tells the action whether meters are already there, that is, whether this is a
  // repeated load.
  const load = () => dispatch(premiseFetchMeterList(place, !!entry?.meters));
  useInSight(load, refreshes);
  // Without it there is only no warning of an unusual consumption.
  useInSight(() => dispatch(premiseFetchHistory(place)));
  // Worked out from the history, which is loaded apart from the meters, so the form can appear
  // first and get this later.
  const previous = previousConsumption(entry?.history);

  if (entry?.isError && !entry.meters) return <Message text={FAILED} onRetry={load} />;
  if (!entry?.meters) return <PickerPlaceholder title="Выберите счетчик" />;

  const devices = Object.values(entry.meters);
  const device = devices.find(({ id }) => sameId(id, chosenId)) ?? devices[0];
  if (!device) {
    return (
      <Message text="У Вас нет приборов учета, по которым возможно передать показания через Личный кабинет." />
    );
  }
  // Only one form is on the page at a time, so it may take the keyboard without competing with
  // another. Its key keeps the state of one meter out of the form of the next.
  return (
    <>
      <DevicesPicker
        meters={devices}
        selectedMeterDeviceId={device.id}
        onMeterDeviceChange={choose}
      />
      <MeterSendingComponent key={device.id} {...{ device, place, previous, onSent }} isFirst />
    </>
  );
}
