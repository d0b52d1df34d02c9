import type { AccountObject, PartnerOffer } from '#/core/api/records';

interface Customer {
  objects: Pick<AccountObject, 'address'>[];
  branch?: string | null;
}

/** The offers of partners where the customer lives, in the order that the company wishes. */
export const offersFor = (offers: PartnerOffer[], { objects, branch }: Customer) =>
  offers
    .filter(({ channel, images, location }) => {
      const isForApp = channel?.toLowerCase() !== 'web' && images.imageSize === 'small';
      const isNear = ({ city, branch: region }: PartnerOffer['location'][number]) =>
        region === branch &&
        (!city || objects.length === 0 || objects.some(({ address }) => address.includes(city)));
      return isForApp && location?.some(isNear);
    })
    .sort((one, other) => one.sort - other.sort);
