import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { colors, fonts, layout } from '#/components/style/theme';
import { accountRoute, rowsOf } from '#/screens/Account/accountModel';
import { kinds } from '#/screens/Auth/kinds';
import { useAppSelector } from '#/store/store';

/** Stands beside the home screen of a tablet until the first account can take its place. */
export function FirstAccount() {
  const navigation = useNavigation();
  const { key } = useRoute();
  const { isEntity, clientType } = useAppSelector((state) => state.main);
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  const { Picture } = kinds[clientType];

  const first = rowsOf(objects).find(({ account }) => account);

  useEffect(() => {
    if (!first?.account) return;
    const params = { ...accountRoute(first.object, first.account, isEntity), isByItself: true };
    // The accounts may be there first: the stack takes orders once the effects of its mount are done.
    queueMicrotask(() =>
      // In place of this page, whatever the customer has opened over it meanwhile.
      navigation.dispatch({
        ...StackActions.replace('AccountDetail', params),
        source: key,
        target: navigation.getState()?.key,
      }),
    );
  }, [first, isEntity, navigation, key]);

  return (
    <Page isLoading={objectsLoading}>
      {!first && !objectsLoadingError && (
        <View style={styles.invitation}>
          <View style={styles.picture}>
            <Picture />
          </View>
          <Text style={styles.text}>
            {isEntity
              ? 'Здесь появятся баланс, показания и документы Вашего договора'
              : 'Здесь появятся баланс, показания и квитанции Вашего лицевого счета'}
          </Text>
        </View>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  invitation: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 2 * layout.PAGE_PADDING,
  },
  picture: { width: '100%', height: 240 },
  text: { ...fonts.FONT_R17, maxWidth: 400, color: colors.SLATE_GRAY, textAlign: 'center' },
});
