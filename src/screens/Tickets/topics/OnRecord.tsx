import type { ReactNode } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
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

  if (course.isLoading) return <Loading />;
  if (course.error) return <Message text={course.error} onRetry={course.onRetry} />;
  return empty ? <Message text={empty} /> : children;
}
