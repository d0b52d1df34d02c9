import { Path, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';

/** A PDF file: a red page with a folded corner. */
export const SvgPdf = () => (
  <Svg width={40} height={40} viewBox="0 0 40 40" aria-hidden>
    <Path d="M9 3h15l9 9v23a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z" fill="#F35251" />
    <Path d="M24 3l9 9h-7a2 2 0 0 1-2-2z" fill={colors.SIGNAL_BLACK} />
    <Path
      d="M11 30v-9h2.3a2.5 2.5 0 0 1 0 5H11M18 21v9h1.6a3 3 0 0 0 3-3v-3a3 3 0 0 0-3-3zM26 30v-9h4M26 25.4h3.4"
      fill="none"
      stroke={colors.WHITE}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
