import { StyleSheet, Text, type TextStyle, useWindowDimensions } from 'react-native';

interface Props {
  children: string;
  style: TextStyle & { fontSize: number };
}

/** What the page leaves for the line beside its paddings and a glyph. */
const SIDES = 72;
const LETTER = 0.6;

/** An amount or the like: on a narrow window its letters grow smaller, it is never cut. */
export function OneLineText({ children, style }: Props) {
  const { width } = useWindowDimensions();
  const fontSize = Math.min(style.fontSize, (width - SIDES) / (LETTER * children.length));
  return (
    // Phones fit it themselves, and more exactly; browsers can't.
    <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.line, style, { fontSize }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { flexShrink: 1 } });
