import type { ReactNode } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from './Loading';

export interface LoadedProps {
  /** Created only once there is something to show. */
  children?: ReactNode;
  /** Nothing has been loaded yet. */
  isLoading?: boolean;
  /** Why loading failed. */
  error?: string | null | false;
  onRetry?: () => void;
  /** What to say, or show, when all is loaded and there is nothing. */
  empty?: ReactNode;
}

/** One thing at a time: the spinner, the failure, the word that there is nothing, or the content. */
export function Loaded({ children, isLoading, error, onRetry, empty }: LoadedProps) {
  if (isLoading) return <Loading />;
  if (error) return <Message text={error} onRetry={onRetry} />;
  if (!empty) return children;
  return typeof empty === 'string' ? <Message text={empty} /> : empty;
}
