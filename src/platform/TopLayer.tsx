import type { ReactNode } from 'react';
import { Modal } from 'react-native';

const stay = () => {};

/** Lies over everything, sheets included; the back button does nothing meanwhile. */
export const TopLayer = ({ children }: { children: ReactNode }) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={stay}>
    {children}
  </Modal>
);
