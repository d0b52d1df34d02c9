import { StyleSheet, Text, View } from 'react-native';
import { G, Path, Rect, Svg } from 'react-native-svg';
import { Button } from '#/components/buttons/Button';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { ask } from '#/platform/dialog';
import { openLink } from '#/platform/links';
import { showPresentModal } from '#/store/slices/app';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { RootState } from '#/store/types';
import { InfoModalCenter } from './InfoModalCenter';

const REASONS = {
  payment: 'за проведенную оплату',
  subscription: 'за подписку',
  receipt: 'за скачивание квитанции',
  meters: 'за передачу показаний',
};

type GiftReason = keyof typeof REASONS;

/** There is one for each sign-in, where the partner has a page for what the customer has done. */
export const hasGift = ({ app }: RootState, actionType: GiftReason) =>
  app.showPresentModal && AppConfig.gift_links[actionType] !== '';

/** Reports that the customer has earned a gift, whether or not it is still offered. */
export function reportGift(actionType: GiftReason) {
  EventsService.setStartEvent('on_open_present_modal', { actionId: 'OnOpenPresentModal' });
  EventsService.sendEndedEvent('on_open_present_modal', { actionType, result: 'success' });
}

interface Props {
  /** What the customer has just done. */
  actionType: GiftReason;
  visible: boolean;
  /** The offer was taken or declined; there is no other before the next sign-in. */
  onClose: () => void;
}

/** Offers a partner's gift once, after something that the company likes to see. */
export function PresentModal({ actionType, visible, onClose }: Props) {
  const dispatch = useAppDispatch();
  const isOffered = useAppSelector((state) => hasGift(state, actionType));

  const close = () => {
    dispatch(showPresentModal(false));
    onClose();
  };

  const choose = async () => {
    EventsService.setStartEvent('on_press_present_link', { actionId: 'OnPressPresentLink' });
    close();
    const isOpen = await openLink(AppConfig.gift_links[actionType]);
    EventsService.sendEndedEvent('on_press_present_link', {
      actionType,
      result: isOpen ? 'success' : 'failed',
    });
    if (!isOpen) ask({ title: 'Ошибка', text: 'Не удалось открыть ссылку' });
  };

  return (
    <InfoModalCenter visible={visible && isOffered} onClose={close} label="Подарок">
      <View style={styles.row}>
        <View style={styles.offer}>
          <View>
            <Text style={styles.title}>
              Вам доступен <Text style={styles.count}>(1)</Text> подарок
            </Text>
            <Text style={styles.reason}>{REASONS[actionType]}</Text>
          </View>
          <View>
            <Button title="Выбрать" onPress={choose} />
            <Button inverted title="Не сейчас" onPress={close} />
          </View>
        </View>
        <SvgGift />
      </View>
    </InfoModalCenter>
  );
}

const SvgGift = () => (
  <Svg width={110} height={110} viewBox="0 0 180 180" aria-hidden>
    <Rect x={28} y={84} width={124} height={84} rx={8} fill="#E94D10" />
    <Rect x={16} y={56} width={148} height={34} rx={8} fill="#E94D10" />
    <Rect x={28} y={90} width={124} height={8} fill="#717B84" opacity={0.35} />
    <Rect x={78} y={56} width={24} height={112} fill="#3B78E8" />
    <G fill="none" stroke="#3B78E8" strokeWidth={11} strokeLinejoin="round">
      <Path d="M90 54C66 54 42 46 46 28s36-10 44 26z" />
      <Path d="M90 54c24 0 48-8 44-26s-36-10-44 26z" />
    </G>
  </Svg>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // The picture goes above where there is no place beside.
    flexWrap: 'wrap-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    gap: layout.PAGE_PADDING,
    padding: layout.PAGE_PADDING,
  },
  offer: { flexGrow: 1, flexBasis: 170, maxWidth: '100%', gap: layout.PAGE_PADDING },
  title: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  count: { color: inks.ORANGE },
  reason: { ...fonts.FONT_B15R, color: colors.GRAYISH_BLUE },
});
