import { AppConfig } from '#/core/api/AppConfig';
import { useAppSelector } from '#/store/store';

/** The stores' reviewers see no fast payment and no names of card networks. */
export const useIsReviewer = () =>
  useAppSelector(({ user }) => user.currentAccount?.login === AppConfig.review_login);
