import { type ReactNode, useId } from 'react';
import { SheetOpen } from '#/components/page/useStillOpen';
import { SheetId } from './useTurn';

interface Props {
  /** Not on its way out. */
  isOpen: boolean;
  children: ReactNode;
}

/** Lets what stands on a sheet or dialog know of it. */
export const OnSheet = ({ isOpen, children }: Props) => (
  <SheetId value={useId()}>
    <SheetOpen value={isOpen}>{children}</SheetOpen>
  </SheetId>
);
