import type { ReactNode } from 'react';
import { Modal } from 'react-native';

/** Lies over everything, sheets included, and takes the back button without acting on it. */
export const TopLayer = ({ children }: { children: ReactNode }) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={() => {}}>
    {children}
  </Modal>
);
