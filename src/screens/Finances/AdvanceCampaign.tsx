/*
 * Shows a banner with a drawn winter scene; pressing it opens a sheet with the text of the
 * campaign and, if a bill exists, a line that fetches the December receipt. Whether the sheet is
 * open is the one piece of state here. The account id is merely handed on to the receipt line,
 * which does its own downloading.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { Touchable } from '#/components/buttons/Touchable';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import type { AdvancePaymentCampaign } from '#/core/api/records';
import { AdvanceReceiptLine } from './AdvanceReceiptLine';

interface Props {
  accountId: Id;
  /**
   * The sheet checks its text and its bill separately and can hold both, one or neither. The `!!`
   * there keeps an empty text from being rendered as a bare string outside a Text, which React
   * Native doesn't allow.
   */
  campaign: AdvancePaymentCampaign;
}

const TITLE = 'В Новый Год без долгов';

/** Invites to pay December in advance. */
export function AdvanceCampaign({ accountId, campaign }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable onPress={() => setOpen(true)} style={styles.banner}>
        <Text style={styles.title}>{TITLE}</Text>
        <WinterNight />
      </Touchable>
      <Sheet visible={isOpen} onClose={() => setOpen(false)} title={TITLE}>
        <View style={styles.content}>
          {!!campaign.text && <Text style={styles.text}>{campaign.text}</Text>}
          {campaign.bill_exists && <AdvanceReceiptLine accountId={accountId} of="за декабрь" />}
        </View>
      </Sheet>
    </>
  );
}

/** Not quite white, so that the banner keeps its edge on a white page. */
const SNOW_COLOR = '#DCE6EE';

/**
 * Each flake is x, y and radius in units of the 132 by 84 view box. The x also serves as the React
 * key, so no two flakes may share one.
 */
const SNOW = [
  [12, 22, 2],
  [30, 8, 1.5],
  [44, 34, 2],
  [58, 14, 2.5],
  [96, 10, 1.5],
  [118, 30, 2],
  [126, 6, 2],
] as const;

/** Two fir trees in the snow. */
const WinterNight = () => (
  <Svg width={132} height={84} viewBox="0 0 132 84" aria-hidden>
    {SNOW.map(([x, y, radius]) => (
      <Circle key={x} cx={x} cy={y} r={radius} fill={colors.WHITE} opacity={0.8} />
    ))}
    <Path d="M78 12 92 34h-7l12 18h-8l13 20H54l13-20h-8l12-18h-7z" fill={colors.DARK_MINT} />
    <Path d="M112 38l9 14h-4l8 12h-5l7 10H97l7-10h-5l8-12h-4z" fill="#1B8F58" />
    <Circle cx={78} cy={11} r={4} fill={colors.ELECTRICITY_COLOR} />
    <Path d="M0 84c28-1 40-12 66-12s46 1 66-5v17z" fill={SNOW_COLOR} />
  </Svg>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: layout.PAGE_PADDING,
    paddingLeft: layout.PAGE_PADDING,
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: colors.GRAYISH_BLUE,
  },
  title: { ...fonts.FONT_B17S, flex: 1, color: colors.WHITE },
  content: { gap: 8, paddingHorizontal: layout.PAGE_PADDING },
  text: { ...fonts.FONT_R15, color: colors.SIGNAL_BLACK },
});
