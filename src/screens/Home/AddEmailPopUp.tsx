/*
 * Draws a pop-up with a heading, a hint and one button. It keeps no state: its owner decides when
 * it is visible and reacts to the two callbacks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { CloseButton } from '#/components/buttons/CloseButton';
import { InfoModalCenter } from '#/components/sheets/InfoModalCenter';
import { colors, fonts } from '#/components/style/theme';

const TITLE = 'Данные для авторизации';

interface Props {
  visible: boolean;
  /**
   * Called by the cross and handed to the modal as well. The add button doesn't call it, so an
   * owner who wants the pop-up gone after that press has to hide it in onPress.
   */
  onClose: () => void;
  /** The customer wants to add an address. */
  onPress: () => void;
}

/** Tells a customer that no e-mail address for signing in is known. No page shows it yet. */
export const AddEmailPopUp = ({ visible, onClose, onPress }: Props) => (
  <InfoModalCenter visible={visible} onClose={onClose} label={TITLE}>
    <View style={styles.column}>
      <CloseButton onPress={onClose} style={styles.cross} />
      <Text role="heading" style={styles.title}>
        {TITLE}
      </Text>
      <Text style={styles.text}>
        У вас не указан авторизационный email. Добавьте его, пожалуйста, в настройках.
      </Text>
      <Button title="Добавить" onPress={onPress} style={styles.button} />
    </View>
  </InfoModalCenter>
);

/**
 * The cross's negative margins leave 4 of the 24 padding at its right and cancel the gap of 16
 * below it.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16, padding: 24, paddingTop: 4 },
  cross: { alignSelf: 'flex-end', marginRight: -20, marginBottom: -16 },
  title: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, maxWidth: '75%', color: colors.SIGNAL_BLACK, textAlign: 'center' },
  button: { minWidth: 176 },
});
