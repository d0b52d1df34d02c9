import type { EmbeddedPageProps } from './embeddedPageProps';

export interface SocialPageProps
  extends Pick<EmbeddedPageProps, 'url' | 'label' | 'loading' | 'failure'> {
  /** Beginning of the address to which the network leads back. */
  returnsTo: string;
  onReturn: (address: string) => void;
  /** The customer has closed a page that stood beside the application. */
  onLeave: () => void;
}
