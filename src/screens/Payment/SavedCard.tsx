/*
 * Shows one saved card as a row with a switch for paying by it, and below that a hint with a
 * delete button. The component holds no state: the card and isUsed come from the parent, while the
 * switch and the button dispatch to the store. Deletion runs in a fixed order of question,
 * overlay, then a message of success or failure.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { FormSwitch } from '#/components/form/FormSwitch';
import { withLoading } from '#/components/page/LoadingOverlay';
import { PageRow } from '#/components/rows/PageRow';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { deleteCard, setProfile } from '#/store/slices/profile';
import { useAppDispatch } from '#/store/store';

interface Props {
  /** Masked. */
  card: string;
  /**
   * When false the card stays listed, but its title and icon turn grey and the switch is off.
   */
  isUsed: boolean;
  /** Asked before the card is removed. */
  question?: { title: string; text: string };
}

export const CARD_HINT = 'Карту можно сохранить или изменить при оплате';

/**
 * Used when the parent passes no question; SavedCardsScreen words its own.
 */
const QUESTION = {
  title: 'Удалить привязанную карту?',
  text: 'Вы всегда можете сохранить или изменить карту при оплате',
};

/** The card that the next payment may be taken from. */
export function SavedCard({ card, isUsed, question = QUESTION }: Props) {
  // With large letters the hint and the button stack; otherwise they share a row, where the hint's
  // flex takes the width that the button leaves.
  const isColumn = useLargeLetters();
  const dispatch = useAppDispatch();

  const remove = async () => {
    const answer = await ask({
      ...question,
      buttons: ['Да', 'Нет'],
      destructive: 'Да',
      dismissable: true,
    });
    // The dialog can be dismissed without a choice, so anything but an explicit yes keeps the
    // card.
    if (answer !== 'Да') return;
    try {
      // Awaited so that a rejection skips the success message and ends in the catch.
      await withLoading(() => dispatch(deleteCard()));
      await ask({ title: 'Карта успешно удалена', dismissable: true });
    } catch (error) {
      await showFailure(error);
    }
  };

  return (
    <View>
      <PageRow
        title={card}
        titleStyle={!isUsed && styles.unused}
        subtitle="Сохранённая карта"
        iconName="credit-card"
        iconBackgroundColor={isUsed ? colors.CARROT_ORANGE : colors.SILVER}
        isLastElement
        right={
          <FormSwitch
            label="Оплатить сохранённой картой"
            value={isUsed}
            onValueChange={(useCard) => dispatch(setProfile({ useCard }))}
          />
        }
      />
      <View style={[styles.below, isColumn && styles.column]}>
        <Text style={[styles.caption, !isColumn && styles.hint]}>{CARD_HINT}</Text>
        <Button inverted title="Удалить карту" onPress={remove} titleStyle={styles.remove} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  unused: { color: colors.BLACK_69 },
  caption: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  below: { flexDirection: 'row', alignItems: 'center', paddingLeft: layout.PAGE_PADDING },
  column: { flexDirection: 'column', paddingRight: layout.PAGE_PADDING },
  hint: { flex: 1 },
  remove: { ...fonts.FONT_B13, color: inks.RED },
});
