import { useDispatch, useSelector } from 'react-redux';
import { initialLoading } from '#/core/services/initialLoading';
import { fetchPromotions } from '#/store/slices/main';
import type { AppDispatch, RootState } from '#/store/types';
import { Page } from './Page';

/** Stands in for a page that needs the customer's accounts while those could not be loaded. */
export function ObjectsError() {
  const dispatch = useDispatch<AppDispatch>();
  const branchCode = useSelector((state: RootState) => state.profile.client.branch_code);

  const retry = async () => {
    const [object] = await dispatch(initialLoading());
    const code = object?.branch?.code ?? branchCode;
    if (code) dispatch(fetchPromotions(code));
  };

  return (
    <Page
      error="Произошла ошибка при получении списка счетов, пожалуйста, попробуйте ещё раз или повторите попытку позже"
      // A failure is marked in the store again, which keeps this page in place.
      onRetry={() => retry().catch(() => {})}
    />
  );
}
