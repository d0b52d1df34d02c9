/*
 * Collects account number, region and surname, adds the account through the store and confirms it
 * in a dialog. After that either the rating sheet opens or the screen closes; when the sheet is
 * shown, closing it closes the screen.
 */
import { useState } from 'react';
import { Button } from '#/components/buttons/Button';
import { InputBranch } from '#/components/form/InputBranch';
import { InputText } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { useClose } from '#/components/page/useClose';
import { useStillOpen } from '#/components/page/useStillOpen';
import { RatingModalComponent } from '#/components/sheets/RatingModalComponent';
import { type Rules, required } from '#/core/validation';
import { ask } from '#/platform/dialog';
import { addAccount } from '#/store/slices/account/changes';
import { toggleShowNps } from '#/store/slices/profile';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * The keys must match the names in the form's values, which also go to addAccount as they are.
 */
const rules: Rules = {
  account_number: [required('Вы не указали № лицевого счета')],
  branch_code: [required('Вы не выбрали регион')],
  surname: [required('Вы не указали фамилию')],
};

/** A household takes another personal account into its cabinet. */
export function AddAccountScreen() {
  const dispatch = useAppDispatch();
  // Undefined when the profile has no personal accounts; the sheet then gets no personalData.
  const ownAccount = useAppSelector((state) => state.profile.client.accounts?.personal?.[0]);
  const isStillOpen = useStillOpen();
  const close = useClose();
  const [isRating, setRating] = useState(false);

  const form = useForm({
    values: { account_number: '', branch_code: '', surname: '' },
    rules,
    onSubmit: async (values) => {
      // A rejection ends the handler here, before the success dialog and before the screen is
      // closed.
      await withLoading(() => dispatch(addAccount(values)));
      // Not awaited yet: the check can run while the user reads the dialog, and its answer is
      // needed only afterwards. Awaiting it here would hold the confirmation back.
      const isRatingDue = dispatch(toggleShowNps('add_account'));
      await ask({
        title: 'Лицевой счет успешно добавлен',
        text: 'Вы можете увидеть его на главной странице',
        buttons: ['Ок'],
      });
      // Closing is left to the sheet's onClose when the rating is shown, since leaving at once
      // would take the sheet away with the screen.
      if ((await isRatingDue) && isStillOpen()) setRating(true);
      else close();
    },
  });

  return (
    <FormPage buttons={<Button title="Добавить" isLoading={form.busy} onPress={form.submit} />}>
      <InputText
        {...form.text('account_number')}
        title="Номер лицевого счета"
        required
        placeholder="Введите № лицевого счета"
        inputMode="numeric"
      />
      <InputBranch
        required
        value={form.values.branch_code}
        onValueChange={({ code }) => form.change({ branch_code: code })}
        {...form.field('branch_code')}
      />
      <InputText
        {...form.text('surname')}
        title="Фамилия"
        required
        placeholder="Введите фамилию"
        autoComplete="family-name"
      />
      <RatingModalComponent
        sourceId="add_account"
        personalData={ownAccount?.id}
        visible={isRating}
        onClose={() => {
          setRating(false);
          close();
        }}
      />
    </FormPage>
  );
}
