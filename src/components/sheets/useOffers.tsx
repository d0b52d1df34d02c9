import { useState } from 'react';
import { useStillOpen } from '#/components/page/useStillOpen';
import type { Id } from '#/core/api/endpoint';
import { toggleShowNps } from '#/store/slices/profile';
import { store, useAppDispatch } from '#/store/store';
import { hasGift, PresentModal, reportGift } from './PresentModal';
import { RatingModalComponent } from './RatingModalComponent';

/** What has just gone well, under the names that gift, rating and server have for it. */
const OCCASIONS = {
  payment: { gift: 'payment', rating: 'payment', server: 'payment' },
  send_meters: { gift: 'meters', rating: 'send_meters', server: 'send_meters' },
  receipt: { gift: 'subscription', rating: 'subscribe_detail', server: 'subscription_detail' },
  auto_payment: { gift: 'subscription', rating: 'auto_payment', server: 'subscription_detail' },
} as const;

/**
 * After something that went well the customer is offered a partner's gift, or else asked for a
 * rating when the server wants one, as long as they stay on the page. The screen draws `offers` and
 * calls `makeOffer`.
 */
export function useOffers(occasion: keyof typeof OCCASIONS, accountId?: Id) {
  const dispatch = useAppDispatch();
  const isStillOpen = useStillOpen();
  const [shown, setShown] = useState<'gift' | 'rating'>();
  const { gift, rating, server } = OCCASIONS[occasion];
  const close = () => setShown(undefined);

  const makeOffer = async ({ withGift = true } = {}) => {
    if (!isStillOpen()) return;
    if (withGift && hasGift(store.getState(), gift)) {
      reportGift(gift);
      setShown('gift');
    } else if ((await dispatch(toggleShowNps(server))) && isStillOpen()) {
      setShown('rating');
    }
  };

  const offers = (
    <>
      <PresentModal actionType={gift} visible={shown === 'gift'} onClose={close} />
      <RatingModalComponent
        sourceId={rating}
        personalData={accountId}
        visible={shown === 'rating'}
        onClose={close}
      />
    </>
  );
  return { offers, makeOffer };
}
