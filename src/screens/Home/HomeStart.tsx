import { createContext, type ReactNode, useEffect, useState } from 'react';
import { closeStartLink } from '#/services/appLinks';
import { initialLoading } from '#/services/initialLoading';
import { quietly } from '#/store/request';
import { firstStart, showPresentModal } from '#/store/slices/app';
import { useAppDispatch } from '#/store/store';
import { HomeNotices } from './HomeNotices';

/** Whether the data of all tabs are still coming for the first time. */
export const IsFirstLoad = createContext(true);

/**
 * What each sign-in begins with. It stands around the home page, which is drawn anew whenever the
 * device is turned: nothing is loaded or told again then.
 */
export function HomeStart({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const [isFirstLoad, setFirstLoad] = useState(true);

  useEffect(() => {
    closeStartLink().catch(() => {});
    dispatch(firstStart());
    dispatch(showPresentModal(true));
    quietly(dispatch(initialLoading())).then(() => setFirstLoad(false));
  }, [dispatch]);

  return (
    <IsFirstLoad value={isFirstLoad}>
      {children}
      <HomeNotices />
    </IsFirstLoad>
  );
}
