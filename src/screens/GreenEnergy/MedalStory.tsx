/*
 * Tells about one medal under a large swaying picture of it. The medal and the isEarned flag
 * together pick a title and a text from a fixed table, and the picture is dimmed while the medal
 * is still to be won. The names of the medals are exported for captions and labels elsewhere, and
 * closing is left to the caller.
 */
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { useSway } from '#/components/style/useSway';
import { type Medal, MedalPicture } from './MedalPicture';

export const medalNames: Record<Medal, string> = {
  bronze: 'Бронзовая медаль',
  silver: 'Серебряная медаль',
  gold: 'Золотая медаль',
};

/**
 * MedalStory unpacks the pair by position, so the title has to come first.
 */
type Story = [title: string, text: string];

/**
 * The numbers in these texts repeat the rules of calculateMedals: six bronze, then five silver,
 * then gold for the twelfth contribution. Nothing ties the two together, so a change of the rules
 * has to be made in both places.
 */
const stories: Record<Medal, { earned: Story; unearned: Story }> = {
  bronze: {
    earned: [
      'Вы награждены бронзовой медалью!',
      'Награда была выдана за покупку зеленой энергии. Соберите 6 бронзовых медалей и перейдите на новый уровень!',
    ],
    unearned: [
      'Это бронзовая медаль',
      'Получайте бронзовую медаль за каждую покупку зеленой энергии.',
    ],
  },
  silver: {
    earned: [
      'Вы награждены серебряной медалью!',
      'Награда была выдана за покупку зеленой энергии. Соберите 5 серебряных медалей и перейдите на новый уровень!',
    ],
    unearned: [
      'Это серебряная медаль',
      'Соберите 6 бронзовых медалей и получите серебряную медаль!',
    ],
  },
  gold: {
    earned: [
      'Вы были награждены золотой медалью!',
      'Награда была выдана за выращивание дуба до полного роста. Пожалуйста, продолжайте помогать планете!',
    ],
    unearned: [
      'Это золотая медаль',
      'Получите золотую медаль за двенадцатую покупку зеленой энергии!',
    ],
  },
};

interface Props {
  medal: Medal;
  isEarned: boolean;
  onClose: () => void;
}

/** What a medal is given for. */
export function MedalStory({ medal, isEarned, onClose }: Props) {
  const [title, text] = stories[medal][isEarned ? 'earned' : 'unearned'];
  const sway = useSway(1600);
  // Maps the sway evenly onto degrees: 0 hangs straight and 0.5 leans by 2.5 degrees. The turn is
  // about the top edge because of the transformOrigin in picture.
  const rotate = sway.interpolate({ inputRange: [-1, 1], outputRange: ['-5deg', '5deg'] });
  return (
    <View style={styles.column}>
      <Animated.View
        style={[styles.picture, !isEarned && styles.unearned, { transform: [{ rotate }] }]}
      >
        <MedalPicture medal={medal} size={180} />
      </Animated.View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
      <Button title="Закрыть" onPress={onClose} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 16, padding: layout.PAGE_PADDING },
  // It hangs by its ribbon.
  picture: { transformOrigin: '50% 0%' },
  unearned: { opacity: 0.5 },
  title: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  button: { alignSelf: 'stretch', backgroundColor: inks.GREEN },
});
