/*
 * Shows a sheet with a bulb lit to the share of finished account set-up, followed by groups of
 * cards for what is still open. The accounts of all objects in the store are flattened and handed
 * to completeness, whose percentage feeds the ring, the bulb and the captions, and whose groups
 * become the cards. Pressing a card's button finds the account behind it, closes the sheet and
 * starts the matching account action.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Loading } from '#/components/page/Loading';
import { ProgressRing } from '#/components/pictures/ProgressRing';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { accountActions } from '#/screens/Account/accountActions';
import { StatusCards } from '#/screens/Account/StatusCards';
import { objectOfAccount } from '#/store/slices/account';
import { useAppSelector } from '#/store/store';
import { BulbPicture } from './BulbPicture';
import { completeness } from './completeness';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/**
 * Shows a household how well its accounts are set up, and leads to what is left to do. No page
 * opens it yet.
 */
export const LightBulbSheet = ({ visible, onClose }: Props) => (
  <Sheet visible={visible} onClose={onClose} title="Зажгите лампочку" height={0.95}>
    <LightBulb onClose={onClose} />
  </Sheet>
);

/**
 * Kept apart from the sheet so that the store is read and the completeness worked out in the
 * content, not in the sheet's wrapper.
 */
function LightBulb({ onClose }: Pick<Props, 'onClose'>) {
  const { objects, objectsLoading } = useAppSelector((state) => state.account);
  // While objects load, an empty list would count as 100% complete, so the bulb must not be drawn
  // yet.
  if (objectsLoading) return <Loading />;

  const { groups, percent } = completeness(objects.flatMap(({ accounts }) => accounts));
  return (
    <>
      <View style={styles.summary}>
        <ProgressRing percent={percent} radius={78} width={8}>
          <BulbPicture percent={percent} size={110} />
        </ProgressRing>
        <View style={styles.caption}>
          <Text style={styles.text}>{percent > 0 ? 'Зажжена на' : 'Она потухла 😒'}</Text>
          {percent > 0 && <Text style={styles.percent}>{`${percent}%`}</Text>}
          <Text style={styles.small}>
            {percent > 0 ? 'из 100%' : 'Выполните действия, чтобы зажечь лампочку'}
          </Text>
        </View>
      </View>
      <Text role="heading" style={styles.title}>
        {percent === 100 ? 'Вы зажгли на все 100% 🔥' : 'Зажгите на все 100%'}
      </Text>
      {groups.map(({ title, cards, waiting }) => (
        <View key={title}>
          <Text style={styles.group}>{title}</Text>
          <StatusCards
            cards={cards}
            ground={colors.WHITE}
            onPress={(action, index) => {
              // Cards and waiting accounts have the same order, so the card's index finds its
              // account. In a finished group waiting is empty while one "done" card is shown; the
              // lookup then gives undefined and the press ends below.
              const account = waiting[index];
              const object = account && objectOfAccount(objects, account.id);
              if (!object) return;
              // The sheet is told to close before the action starts, so that it does not stay open
              // over the page the action leads to.
              onClose();
              // The cast merely satisfies the type checker. At run time the card's own action name
              // picks the function, so the names in the checks must be keys of what accountActions
              // returns.
              accountActions(object, account, false)[action as 'pay']();
            }}
          />
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: layout.PAGE_PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  caption: { flex: 1, gap: 4 },
  text: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  percent: { ...fonts.FONT_H1, color: inks.ORANGE },
  small: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  title: { ...fonts.FONT_B20, padding: layout.PAGE_PADDING, color: colors.GRAYISH_BLUE },
  group: {
    ...fonts.FONT_C13,
    paddingTop: 8,
    paddingHorizontal: layout.PAGE_PADDING,
    color: inks.GRAY,
  },
});
