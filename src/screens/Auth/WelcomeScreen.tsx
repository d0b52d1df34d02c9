/*
 * Greets a customer before sign-in and leads to the login or the registration form. The client
 * type in the store picks the name, the greeting and the picture from kinds. The lower button
 * doesn't navigate: it switches that type, upon which the page and WelcomeTitle render again in
 * place and the regions are requested anew.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { HeaderTitle } from '#/components/page/HeaderTitle';
import { Page } from '#/components/page/Page';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EClientTypes } from '#/core/api/AppConfig';
import { NavigationService } from '#/core/NavigationService';
import { loadBranches } from '#/store/slices/auth';
import { setClientType } from '#/store/slices/main';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { kinds } from './kinds';

/**
 * Reads the type from the store instead of a prop, so the title changes together with the page
 * when the type is switched.
 */
export const WelcomeTitle = ({ tintColor }: { tintColor?: string }) => {
  const { name } = kinds[useAppSelector((state) => state.main.clientType)];
  return <HeaderTitle title={`Вход для ${name}`} tintColor={tintColor} />;
};

export function WelcomeScreen() {
  // The hook renders the page again when the window changes, so turning the device recalculates
  // the picture and the title size.
  const window = useWindowDimensions();
  const dispatch = useAppDispatch();
  const clientType = useAppSelector((state) => state.main.clientType);
  const withoutServer = useAppSelector((state) => state.app.isBranchesWithoutApi);
  const { name, greeting, Picture } = kinds[clientType];
  // The type that the lower button offers: ENTITY gives INDIVIDUAL, and the other way round.
  const otherType =
    clientType === EClientTypes.ENTITY ? EClientTypes.INDIVIDUAL : EClientTypes.ENTITY;

  // The regions of the kind are ready by the time that the form asks for one.
  useEffect(() => {
    // The call takes no type, yet clientType is among the dependencies: without it, a switch would
    // leave the regions of the previous type in place.
    if (!withoutServer) dispatch(loadBranches());
  }, [dispatch, withoutServer, clientType]);

  // The picture gets 32% of a window higher than 670 and 23% of a lower one, which leaves room for
  // the buttons: 800 gives 256 and 600 gives 138. The limit itself counts as low. Windows up to
  // 340 wide get the smaller title.
  return (
    <Page>
      <View style={styles.texts}>
        <Text role="heading" style={[styles.title, window.width <= 340 && styles.smallTitle]}>
          {`Личный кабинет\nдля ${name}`}
        </Text>
        <Text style={styles.greeting}>{greeting}</Text>
      </View>
      <View
        style={[styles.picture, { height: window.height * (window.height > 670 ? 0.32 : 0.23) }]}
      >
        <Picture />
      </View>
      <ButtonsContainer style={styles.buttons}>
        <Button title="Вход" onPress={() => NavigationService.navigate('Login')} />
        <Text style={styles.newcomer}>
          Впервые у нас?{' '}
          <Text
            role="link"
            style={styles.link}
            onPress={() => NavigationService.navigate('Register')}
          >
            Регистрация
          </Text>
        </Text>
        <Button
          inverted
          title={`Вход для ${kinds[otherType].name}`}
          onPress={() => dispatch(setClientType(otherType))}
        />
      </ButtonsContainer>
    </Page>
  );
}

/**
 * The height of the picture is missing here because it depends on the window. Its auto margins
 * take up the spare height above and below it, while flexGrow 0 keeps the buttons from claiming
 * that space.
 */
const styles = StyleSheet.create({
  texts: { gap: 12, paddingHorizontal: layout.PAGE_PADDING, paddingVertical: 24 },
  title: {
    ...fonts.FONT_H2,
    fontSize: 28,
    lineHeight: 36,
    color: colors.GRAYISH_BLUE,
    textAlign: 'center',
  },
  smallTitle: { fontSize: 24, lineHeight: 32 },
  picture: { marginVertical: 'auto' },
  buttons: { flexGrow: 0, paddingTop: 24 },
  newcomer: {
    ...fonts.FONT_R17,
    paddingVertical: 11,
    color: colors.GRAYISH_BLUE,
    textAlign: 'center',
  },
  link: { color: inks.ORANGE, textDecorationLine: 'underline' },
  greeting: {
    ...fonts.FONT_R17,
    alignSelf: 'center',
    maxWidth: 440,
    color: colors.SLATE_GRAY,
    textAlign: 'center',
  },
});
