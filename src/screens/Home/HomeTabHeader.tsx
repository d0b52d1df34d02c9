/*
 * Draws the bar over the home page: the title, then buttons for green energy, the profile,
 * notifications and signing out. Two of them depend on the store: the leaf on the client's flag,
 * the bell on there being pushes. Leaving the account goes through a question first.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Touchable } from '#/components/buttons/Touchable';
import { Avatar } from '#/components/pictures/Avatar';
import { colors, fonts, layout } from '#/components/style/theme';
import { EventsService, logEvent } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { openProfile } from '#/screens/More/Profile/openProfile';
import { LogoutService } from '#/services/LogoutService';
import { useAppSelector } from '#/store/store';

/**
 * Signing out is how one switches accounts here: the customer confirms and is logged out.
 */
async function changeAccount() {
  const answer = await ask({
    title: 'Выход из аккаунта',
    text: 'Хотите перейти в другой аккаунт?',
    buttons: ['Отмена', 'Да'],
  });
  // The answer is compared with the button's label, so the two strings must be changed together.
  // Anything else, such as 'Отмена', leaves the customer signed in.
  if (answer !== 'Да') return;
  logEvent('logout');
  LogoutService.logout();
}

/**
 * The analytics event is started before the page opens.
 */
function openNotifications() {
  EventsService.setStartEvent('move_notifications', { actionId: 'MnNtf' });
  NavigationService.navigate('Notifications');
}

export function HomeTabHeader() {
  const { avatar, green_energy_enable: isGreen } = useAppSelector((state) => state.profile.client);
  const hasPushes = useAppSelector((state) => state.main.notifications.push.length > 0);
  // Read through the hook, so the title's size follows a turn of the device: 349 gives the smaller
  // font, 350 the usual one. The smaller style stands last in the array and therefore overrides
  // the size.
  const { width } = useWindowDimensions();
  return (
    <View style={styles.bar}>
      <Text
        role="heading"
        allowFontScaling={false}
        style={[styles.title, width < NARROW && styles.smaller]}
      >
        Главная
      </Text>
      {isGreen && (
        <IconButton
          name="leaf"
          size={26}
          color={colors.GREEN_ENERGY_MAIN}
          label="Зеленая энергия"
          onPress={() => NavigationService.navigate('GreenEnergy')}
        />
      )}
      <Touchable aria-label="Профиль" onPress={openProfile} style={styles.avatar}>
        <Avatar source={avatar} size={36} backgroundColor={colors.SIGNAL_BLACK} />
      </Touchable>
      {hasPushes && (
        <IconButton name="bell-long" size={26} label="Уведомления" onPress={openNotifications} />
      )}
      <IconButton name="logout" size={26} label="Выйти из аккаунта" onPress={changeAccount} />
    </View>
  );
}

/** Below it the title leaves too little to four buttons. */
const NARROW = 350;

/**
 * The growing title pushes the buttons to the right edge. The avatar's touch area is set by the
 * layout and not by the picture's size of 36.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 6,
    paddingLeft: layout.PAGE_PADDING,
    paddingRight: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  title: { ...fonts.FONT_LT, flexGrow: 1, color: colors.GRAYISH_BLUE },
  smaller: { fontSize: 26 },
  avatar: {
    alignItems: 'center',
    justifyContent: 'center',
    width: layout.TOUCH,
    height: layout.TOUCH,
    borderRadius: layout.TOUCH / 2,
  },
});
