import type { ReactElement } from 'react';

export interface EmbeddedPageProps {
  url: string;
  /** What the page is, for those who don't see it. */
  label: string;
  /** Shown until the page is there. */
  loading: ReactElement;
  /** Shown when the page can't be loaded. Browsers say so in the page's place themselves. */
  failure: (retry: () => void) => ReactElement;
  /** Texts that the page sends to the application. */
  onMessage?: (text: string) => void;
  /**
   * Asked before the page goes to another address. Browsers keep that from the application: there
   * the page goes wherever it wants.
   */
  mayOpen?: (url: string) => boolean;
}
