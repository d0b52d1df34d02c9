import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Success } from '#/components/messages/Success';
import { useThanks } from '#/components/messages/useThanks';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { NavigationService } from '#/core/NavigationService';

interface Outcome {
  header: string;
  text?: string;
}

/** What a sending came to, for its page to show. */
export function useOutcome() {
  const navigation = useNavigation();
  const thank = useThanks();
  const [outcome, setOutcome] = useState<Outcome>();
  const tell = (next: Outcome) =>
    thank({ title: next.header, text: next.text }, () => {
      setOutcome(next);
      // What has led here, and may stand beside this page, leads to a new one.
      navigation.setParams({ isOver: true });
    });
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
