import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { layout } from '#/components/style/theme';
import { Page } from './Page';
import { PageContent } from './PageContent';

interface Props {
  children: ReactNode;
  buttons?: ReactNode;
}

/** A page that is one form, with its buttons at the bottom edge. */
export const FormPage = ({ children, buttons }: Props) => (
  <Page>
    <PageContent narrowed>
      {/* Password managers fill in and save what stands in a form. */}
      <View role="form" style={styles.form}>
        {children}
        <ButtonsContainer style={styles.buttons}>{buttons}</ButtonsContainer>
      </View>
    </PageContent>
  </Page>
);

const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: layout.PAGE_PADDING },
  buttons: { paddingHorizontal: 0, paddingBottom: 0 },
});
