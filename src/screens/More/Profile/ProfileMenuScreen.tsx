/*
 * Shows the customer's picture and name above a menu of the profile's pages. Most rows simply
 * navigate; the general data also start an analytics event first, and the removal of the account
 * is dispatched to the store, where askToDeleteProfile takes over. The person is read from the
 * store, so saved changes appear on return.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { Avatar } from '#/components/pictures/Avatar';
import { MenuBlock } from '#/components/rows/MenuBlock';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import { formatFullName } from '#/core/formatFullName';
import { NavigationService } from '#/core/NavigationService';
import { askToDeleteProfile } from '#/screens/More/leave';
import { useAppDispatch, useAppSelector } from '#/store/store';

function openGeneralData() {
  // Set before navigating, so that the event has begun by the time the next page opens.
  EventsService.setStartEvent('target_action_profile', { actionId: 'SetShPrfl' });
  NavigationService.navigate('ProfileEdit');
}

export function ProfileMenuScreen() {
  const client = useAppSelector((state) => state.profile.client);
  const dispatch = useAppDispatch();

  // The empty list makes this run once per mount, not at each render. The arrow passes on what
  // sendEndedEvent returns, and React takes an effect's result for its cleanup, so that call must
  // return nothing or a function.
  useEffect(() => EventsService.sendEndedEvent('move_profile'), []);

  return (
    <Page>
      <View style={styles.person}>
        <Avatar source={client.avatar} size={100} />
        <Text role="heading" style={styles.name}>
          {formatFullName(client)}
        </Text>
      </View>
      <MenuBlock
        rows={[
          { title: 'Общая информация', iconName: 'id-card', onPress: openGeneralData },
          {
            title: 'Данные для авторизации',
            iconName: 'user-shield',
            onPress: () => NavigationService.navigate('ProfileContacts'),
          },
          {
            title: 'Сменить пароль',
            iconName: 'user-pencil',
            onPress: () => NavigationService.navigate('PasswordChange'),
          },
          {
            title: 'Сохраненные карты',
            iconName: 'card',
            onPress: () => NavigationService.navigate('SavedCards'),
          },
          {
            title: 'Удалить мой аккаунт',
            titleStyle: { color: inks.RED },
            iconName: 'Delete',
            iconBackgroundColor: colors.DEEP_CARMINE_PINK,
            // Pressing deletes nothing by itself: the row only dispatches the action that
            // askToDeleteProfile creates.
            onPress: () => dispatch(askToDeleteProfile()),
          },
        ]}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  person: { alignItems: 'center', gap: 10, padding: layout.PAGE_PADDING, paddingTop: 20 },
  name: { ...fonts.FONT_H3, color: colors.GRAYISH_BLUE, textAlign: 'center' },
});
