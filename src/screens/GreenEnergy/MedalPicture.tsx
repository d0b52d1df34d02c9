/*
 * Draws a medal whose shapes stay the same while three colours change with the metal. The colour
 * table is also the source of the Medal type, so its keys decide which medals there are. The
 * drawing is laid out in a box of 100 by 100 and scales to the size asked for.
 */
import { Circle, Path, Svg } from 'react-native-svg';

export const medals = {
  bronze: { ring: '#B8703A', face: '#E0A06C', shine: '#F3C9A3' },
  silver: { ring: '#8D99A4', face: '#C3CCD4', shine: '#EEF2F5' },
  gold: { ring: '#D9A010', face: '#FFCF4A', shine: '#FFEBB0' },
};

/**
 * Taken from the keys above, so a metal added there makes each Record<Medal, ...> fail to compile
 * until it has an entry too.
 */
export type Medal = keyof typeof medals;

/** A leaf on a medal of the given metal, on a green ribbon. */
export function MedalPicture({ medal, size }: { medal: Medal; size: number }) {
  const { ring, face, shine } = medals[medal];
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100" aria-hidden>
      <Path d="M26 4h20l12 34-18 8z" fill="#0A8A3C" />
      <Path d="M74 4H54L42 38l18 8z" fill="#13B052" />
      <Circle cx={50} cy={64} r={32} fill={ring} />
      <Circle cx={50} cy={64} r={26} fill={face} />
      <Path
        d="M30 58a22 22 0 0 1 18-15"
        stroke={shine}
        strokeWidth={4}
        strokeLinecap="round"
        fill="none"
      />
      <Path d="M38 74c-3-18 8-25 26-25 1 19-8 29-22 25z" fill={ring} />
      <Path
        d="M37 79c4-11 10-17 18-22"
        stroke={shine}
        strokeWidth={2.5}
        strokeLinecap="round"
        fill="none"
      />
    </Svg>
  );
}
