/*
 * Draws the coloured band at the top of the tab: one row with the picture and full name of the
 * signed-in customer, which opens the profile when pressed. Picture and name are read from the
 * profile in the store, so a change saved there shows here without any props being passed.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar } from '#/components/pictures/Avatar';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, inks } from '#/components/style/theme';
import { formatFullName } from '#/core/formatFullName';
import { useAppSelector } from '#/store/store';
import { openProfile } from './Profile/openProfile';

/** Who is signed in, on the way to the profile. */
export function MoreTabHeader() {
  const client = useAppSelector((state) => state.profile.client);
  return (
    <View style={styles.header}>
      <PageRow
        left={<Avatar source={client.avatar} backgroundColor="rgba(255, 255, 255, 0.25)" />}
        title={formatFullName(client)}
        titleStyle={styles.name}
        subtitle="Смотреть профиль"
        subtitleStyle={styles.hint}
        rightIconName="chevron-right"
        rightIconColor={colors.WHITE}
        isLastElement
        onPress={openProfile}
      />
    </View>
  );
}

/**
 * MoreTabScreen gives its page the same orange as topColor; change the two together to keep them
 * alike.
 */
const styles = StyleSheet.create({
  header: {
    paddingVertical: 8,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: colors.CARROT_ORANGE,
  },
  name: { ...fonts.FONT_H3, color: colors.WHITE },
  hint: {
    ...fonts.FONT_C13,
    alignSelf: 'flex-start',
    marginTop: 2,
    paddingHorizontal: 8,
    borderRadius: 9,
    color: colors.WHITE,
    // White on the bare orange would be too pale in small letters.
    backgroundColor: inks.ORANGE,
  },
});
