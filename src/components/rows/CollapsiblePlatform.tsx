import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { colors, fonts } from '#/components/style/theme';
import { PageRow, type PageRowProps } from './PageRow';

interface Props extends Omit<PageRowProps, 'onPress' | 'children'> {
  title: string;
  /** An arrow at the right end. */
  showArrow?: boolean;
  /** Opens or closes the section from outside; without it the section does so by itself. */
  isOpen?: boolean;
  onToggle?: (isOpening: boolean) => void;
  children: ReactNode;
}

/** A section that a press on its header opens and closes. */
export function CollapsiblePlatform({
  showArrow = true,
  isOpen: isOpenOutside,
  onToggle,
  children,
  titleStyle,
  ...header
}: Props) {
  const [isOpenInside, setOpen] = useState(false);
  const isOpen = isOpenOutside ?? isOpenInside;

  const toggle = () => {
    setOpen(!isOpen);
    onToggle?.(!isOpen);
  };

  return (
    <View>
      <PageRow
        {...header}
        titleStyle={[fonts.FONT_B20, titleStyle]}
        rightIconName={showArrow ? (isOpen ? 'chevron-up' : 'chevron-down') : undefined}
        rightIconColor={colors.CARROT_ORANGE}
        aria-expanded={isOpen}
        onPress={toggle}
      />
      {isOpen && children}
    </View>
  );
}
