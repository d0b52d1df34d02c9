import { useState } from 'react';
import { Modal, StyleSheet, Text } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { fonts, inks, layout } from '#/components/style/theme';
import { device } from '#/platform/device';
import { PinCodeView } from './PinCodeView';
import { ENTER_PIN, WRONG_PIN } from './pinCode';

interface Props {
  visible: boolean;
  /** The PIN that must be entered; without it a new one is set. */
  current?: string | null;
  onEntered: (pin: string) => void;
  onCancel: () => void;
}

/** Asks for the PIN inside the application, or for a new one twice. */
export const PinCodeModal = ({ visible, onCancel, ...entry }: Props) => (
  <Modal
    visible={visible}
    // Browsers keep focus and "back" inside only once a movement has ended.
    animationType={device.isWeb ? 'none' : 'slide'}
    statusBarTranslucent
    navigationBarTranslucent
    aria-label="Пин-код"
    onRequestClose={onCancel}
  >
    <Entry {...entry} onCancel={onCancel} />
  </Modal>
);

function Entry({ current, onEntered, onCancel }: Omit<Props, 'visible'>) {
  const [first, setFirst] = useState<string>();

  const check = (pin: string) => {
    if (pin !== current) return WRONG_PIN;
    onEntered(pin);
  };

  const repeat = (pin: string) => {
    setFirst(first ? undefined : pin);
    if (first && first !== pin) return 'Пин-коды не совпали';
    if (first) onEntered(pin);
  };

  return (
    <PinCodeView
      theme="light"
      header={
        <Touchable onPress={onCancel} style={styles.cancel}>
          <Text style={styles.cancelText}>Отменить</Text>
        </Touchable>
      }
      prompt={first ? 'Повторите пин-код' : ENTER_PIN}
      showForgotPassword={!!current}
      onEntered={current ? check : repeat}
    />
  );
}

const styles = StyleSheet.create({
  cancel: {
    justifyContent: 'center',
    minHeight: layout.TOUCH,
    marginLeft: 'auto',
    paddingHorizontal: 6,
  },
  cancelText: { ...fonts.FONT_R17, color: inks.BLUE },
});
