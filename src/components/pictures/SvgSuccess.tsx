/*
 * Draws a white tick on a solid disc inside two fainter, wider ones, and hides the whole from
 * screen readers.
 */
import { Circle, Path, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';

interface Props {
  /**
   * Sets both width and height; the view box is one unit wider than high, so at 128 everything
   * shrinks by 128/129 and keeps its proportions.
   */
  size?: number;
}

/** The picture of something that has worked. */
export const SvgSuccess = ({ size = 128 }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 129 128" aria-hidden>
    <Circle cx={64.5} cy={64} r={64} fill={colors.CARROT_ORANGE} opacity={0.1} />
    <Circle cx={64.5} cy={64} r={50.76} fill={colors.CARROT_ORANGE} opacity={0.1} />
    <Circle cx={64.5} cy={64} r={36.78} fill={colors.CARROT_ORANGE} />
    <Path
      d="M50 66l11 13 18-29"
      fill="none"
      stroke={colors.WHITE}
      strokeWidth={7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
