import { colors } from '#/components/style/theme';
import { glyphs, type IconName } from './glyphs';

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
}

/** The line stays between 1.5 and 3 points, so that small glyphs are clear and large ones light. */
const lineWidth = (size: number) => Math.min(Math.max(size / 12, 1.5), 3);

/** A picture without a name of its own: what it stands for is said by the control around it. */
export function Icon({ name, size = 20, color = colors.GRAYISH_BLUE }: IconProps) {
  const Glyph = glyphs[name];
  return (
    <Glyph aria-hidden size={size} color={color} strokeWidth={(lineWidth(size) * 24) / size} />
  );
}
