import { StyleSheet, Text } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { SvgSuccess } from '#/components/pictures/SvgSuccess';
import { colors, fonts, layout } from '#/components/style/theme';
import { NavigationService } from '#/core/NavigationService';

export interface Outcome {
  header: string;
  text?: string;
}

/** The end of an appeal; leads back to where it was called for. */
export const SentPage = ({ header, text }: Outcome) => (
  <Page>
    <PageContent style={styles.page}>
      <SvgSuccess size={180} />
      <Text role="heading" style={styles.header}>
        {header}
      </Text>
      {!!text && <Text style={styles.text}>{text}</Text>}
      <ButtonsContainer>
        <Button title="OK" onPress={NavigationService.goBack} />
      </ButtonsContainer>
    </PageContent>
  </Page>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 16, paddingTop: 48 },
  header: {
    ...fonts.FONT_H3,
    maxWidth: 440,
    paddingHorizontal: layout.PAGE_PADDING,
    color: colors.GRAYISH_BLUE,
    textAlign: 'center',
  },
  text: {
    ...fonts.FONT_B17R,
    maxWidth: 440,
    paddingHorizontal: layout.PAGE_PADDING,
    color: colors.SIGNAL_BLACK,
    textAlign: 'center',
  },
});
