import type { ReactNode } from 'react';
import { Modal } from 'react-native';

interface Props {
  onBack: () => void;
  children: ReactNode;
}

/** Lies over everything, sheets included, and takes the back button. */
export const TopLayer = ({ onBack, children }: Props) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={onBack}>
    {children}
  </Modal>
);
