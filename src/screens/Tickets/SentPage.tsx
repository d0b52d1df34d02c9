import { StyleSheet } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Success } from '#/components/messages/Success';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { NavigationService } from '#/core/NavigationService';

export interface Outcome {
  header: string;
  text?: string;
}

/** The end of an appeal; leads back to where it was called for. */
export const SentPage = ({ header, text }: Outcome) => (
  <Page>
    <PageContent style={styles.page}>
      <Success title={header} text={text} />
      <ButtonsContainer>
        <Button title="OK" onPress={NavigationService.goBack} />
      </ButtonsContainer>
    </PageContent>
  </Page>
);

const styles = StyleSheet.create({
  page: { paddingTop: 48 },
});
