import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

/** iOS shows no second modal beside an open one, but a window of its own lies over both. */
export const TopLayer = ({ children }: { children: ReactNode }) => (
  <FullWindowOverlay>
    <View style={StyleSheet.absoluteFill}>{children}</View>
  </FullWindowOverlay>
);
