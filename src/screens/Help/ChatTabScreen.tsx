import { Page } from '#/components/page/Page';
import { HelpMenu } from './HelpMenu';

export const ChatTabScreen = () => (
  <Page>
    <HelpMenu hasChat />
  </Page>
);
