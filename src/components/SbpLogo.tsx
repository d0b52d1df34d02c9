import Svg, { Path, Text } from 'react-native-svg';
import { colors } from './theme';

/** Stands for the fast-payment system. */
export const SbpLogo = ({ size = 72 }: { size?: number }) => (
  <Svg width={(size * 80) / 72} height={size} viewBox="0 0 80 72">
    <Path d="M24 2 40 11v18L24 20z" fill={colors.HW_PURPLE} />
    <Path d="M24 20 40 29 24 47z" fill={colors.CARROT_ORANGE} />
    <Path d="M40 11 56 20v11L40 29z" fill={colors.ELECTRICITY_COLOR} />
    <Path d="M40 29 56 31 40 40 24 47z" fill={colors.FERN_CRAIOLA} />
    <Text
      x={40}
      y={68}
      fontSize={18}
      fontWeight="700"
      textAnchor="middle"
      fill={colors.GRAYISH_BLUE}
    >
      СБП
    </Text>
  </Svg>
);
