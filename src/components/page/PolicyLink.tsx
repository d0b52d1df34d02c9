import { StyleSheet, Text } from 'react-native';
import { type CheckBoxProps, InputCheckBox } from '#/components/form/InputChoice';
import { inks } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { openPage } from '#/core/openPage';

const POLICY = 'Политикой обработки персональных данных';

/** Ends a sentence by which the customer agrees to the use of personal data. */
export const PolicyLink = () =>
  AppConfig.link_privacy ? (
    <Text role="link" onPress={() => openPage(AppConfig.link_privacy)} style={styles.link}>
      {POLICY}
    </Text>
  ) : (
    POLICY
  );

interface PolicyCheckBoxProps extends CheckBoxProps {
  /** The sentence down to the link. */
  title: string;
}

/** Such a sentence with a box to tick. */
export const PolicyCheckBox = ({ title, ...box }: PolicyCheckBoxProps) => (
  <InputCheckBox
    {...box}
    label={`${title} ${POLICY}`}
    title={
      <>
        {title} <PolicyLink />
      </>
    }
  />
);

const styles = StyleSheet.create({
  link: { color: inks.ORANGE, textDecorationLine: 'underline' },
});
