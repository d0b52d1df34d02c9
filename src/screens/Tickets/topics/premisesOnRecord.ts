import { sameId } from '#/core/api/endpoint';
import { premisesData } from '#/core/premises';
import type { TopicContext } from './topic';

/** What the company knows about the premises of the account; nothing before the sign-in. */
export function premisesOnRecord({ account, object, store }: TopicContext) {
  const { meterObjects } = store.settings;
  const known = meterObjects?.find(({ id }) => sameId(id, object?.id));
  return { saved: premisesData(known ?? {}), isKnown: !account.id || !!meterObjects };
}
