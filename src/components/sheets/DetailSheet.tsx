import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { IconName } from '#/components/pictures/glyphs';
import { IconDisc } from '#/components/pictures/IconDisc';
import { InfoRow, type InfoRowProps } from '#/components/rows/InfoRow';
import { colors, fonts, layout } from '#/components/style/theme';
import { Sheet } from './Sheet';

export interface Details {
  iconName: IconName;
  iconBackgroundColor?: string;
  title: string;
  /** Two facts under the title, such as a date and an amount. */
  left?: string;
  right?: string;
  rows: InfoRowProps[];
}

interface Props {
  /** The sheet is open while there are some. */
  details?: Details;
  onClose: () => void;
  /** Follows the rows. */
  children?: ReactNode;
}

/** All about one row of a list, as labels with their values. */
export const DetailSheet = ({ details, onClose, children }: Props) => (
  <Sheet
    visible={!!details}
    onClose={onClose}
    title={details?.title}
    header={details && <DetailHeader {...details} />}
  >
    {details && (
      <View style={styles.rows}>
        {details.rows.map((row, index) => (
          // Several rows may have one title; none moves.
          <InfoRow key={index} {...row} />
        ))}
      </View>
    )}
    {children}
  </Sheet>
);

const DetailHeader = ({
  iconName,
  iconBackgroundColor = colors.CARROT_ORANGE,
  title,
  left,
  right,
}: Omit<Details, 'rows'>) => (
  <View style={styles.header}>
    <IconDisc name={iconName} backgroundColor={iconBackgroundColor} />
    <View style={styles.texts}>
      <Text role="heading" numberOfLines={4} style={styles.title}>
        {title}
      </Text>
      {!!(left || right) && (
        <View style={styles.facts}>
          <Text style={styles.fact}>{left}</Text>
          <Text style={styles.fact}>{right}</Text>
        </View>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: layout.PAGE_PADDING,
    // Leaves room for the cross.
    paddingRight: 56,
    paddingBottom: layout.PAGE_PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE },
  facts: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  fact: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  rows: { paddingTop: layout.PAGE_PADDING, paddingHorizontal: layout.PAGE_PADDING },
});
