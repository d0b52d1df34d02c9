/*
 * Shows the help menu with its hasChat option on, in a page column.
 */
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { HelpMenu } from './HelpMenu';

export const ChatTabScreen = () => (
  <Page>
    <PageContent column>
      <HelpMenu hasChat />
    </PageContent>
  </Page>
);
