import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Success } from '#/components/messages/Success';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { useStillOpen } from '#/components/page/useStillOpen';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';

interface Outcome {
  header: string;
  text?: string;
}

/**
 * What a sending came to, for its page to show. Whoever comes back from the lock finds that page gone and
 * is told so.
 */
export function useOutcome() {
  const navigation = useNavigation();
  const isStillOpen = useStillOpen();
  const [outcome, setOutcome] = useState<Outcome>();
  const tell = (next: Outcome) => {
    if (!isStillOpen()) return ask({ title: next.header, text: next.text, buttons: ['OK'] });
    setOutcome(next);
    // What has led here, and may stand beside this page, leads to a new one.
    navigation.setParams({ isOver: true });
  };
  return [outcome, tell] as const;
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
