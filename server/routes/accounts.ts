import { accountRecord } from '../ledger';
import type { Operations } from '../operations';
import type { Place } from '../state';

const placeRecord = (place: Place) => ({
  id: place.id,
  address: place.address,
  service: place.notice,
  accounts: place.accounts.map((account) => accountRecord(account, place)),
});

export const accountOperations = {
  getObjectsList: (_, { customer }) => ({
    objects: customer.places.map((place) => ({
      ...placeRecord(place),
      branch: { code: place.accounts[0]?.branch ?? '' },
    })),
  }),
  getOrganizations: (_, { customer }) => ({
    organizations: customer.places.map((place) => ({
      ...placeRecord(place),
      name: place.organization?.name,
    })),
  }),
} satisfies Partial<Operations>;
