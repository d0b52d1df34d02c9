import type { ReactNode } from 'react';
import { Loaded } from '#/components/page/Loaded';
import { useLoaded } from '#/components/page/useLoaded';
import { useAppDispatch } from '#/store/store';
import type { Operation } from '#/store/types';

interface Props {
  isKnown: boolean;
  load: () => Operation<Promise<unknown>>;
  /** What to say when there is nothing on record. */
  empty?: string | false;
  children: ReactNode;
}

/** Holds fields that correct what the company has on record, as soon as that is known. */
export function OnRecord({ isKnown, load, empty, children }: Props) {
  const dispatch = useAppDispatch();
  const course = useLoaded(isKnown, () => dispatch(load()));

  return (
    <Loaded {...course} empty={empty}>
      {children}
    </Loaded>
  );
}
