import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  isMoving: boolean;
  /** It moves away: neither keys nor readers find anything in it. */
  isLeaving: boolean;
  children: ReactNode;
}

/** Holds a sheet or box, out of reach of presses while it moves. */
export function MovingLayer({ isMoving, isLeaving, children }: Props) {
  const behind = { inert: isLeaving };
  return (
    <>
      <View {...behind} aria-hidden={isLeaving} style={StyleSheet.absoluteFill}>
        {children}
      </View>
      {isMoving && <View style={StyleSheet.absoluteFill} />}
    </>
  );
}
