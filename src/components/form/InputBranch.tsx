/*
 * Offers a list of regions in a picker and hands the whole chosen branch to the caller. The list
 * is either built in or loaded into the store, depending on a flag there; in both cases the client
 * type selects which list is used.
 */
import { useEffect } from 'react';
import type { Branch } from '#/core/api/records';
import { builtinBranches } from '#/core/regions';
import { loadBranches } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { InputFieldProps } from './InputField';
import { InputPicker } from './InputPicker';

interface Props extends InputFieldProps {
  /** Code of the chosen region. */
  value: string;
  onValueChange: (branch: Branch) => void;
  placeholder?: string;
}

/** The region whose company serves the customer. */
export function InputBranch({ value, onValueChange, title, placeholder, ...field }: Props) {
  const dispatch = useAppDispatch();
  const clientType = useAppSelector((state) => state.main.clientType);
  const withoutServer = useAppSelector((state) => state.app.isBranchesWithoutApi);
  const loaded = useAppSelector((state) => state.auth.branches[clientType]);

  // Asks for the list when the field mounts and when the flag turns off. The built-in list needs
  // no request.
  useEffect(() => {
    if (!withoutServer) dispatch(loadBranches());
  }, [dispatch, withoutServer]);

  const branches = withoutServer ? builtinBranches(clientType) : loaded.list;
  // The picker compares ids and shows titles; the branch rides along so that onChange can return
  // it whole. A code that isn't in the list, as before loading ends, leaves the placeholder
  // showing.
  const data = branches.map((branch) => ({ id: branch.code, title: branch.title, branch }));

  return (
    <InputPicker
      {...field}
      title={title ?? placeholder ?? 'Выберите регион'}
      placeholder={placeholder ?? title ?? 'Выберите регион'}
      data={data}
      value={data.find(({ id }) => id === value)}
      onChange={({ branch }) => onValueChange(branch)}
      isLoading={!withoutServer && loaded.loading}
      dataError={
        !withoutServer &&
        loaded.error &&
        'Ошибка при загрузке регионов, пожалуйста попробуйте еще раз или повторите попытку позже'
      }
      onRetry={() => dispatch(loadBranches())}
    />
  );
}
