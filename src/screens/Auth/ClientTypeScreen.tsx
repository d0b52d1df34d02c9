/*
 * Asks which kind of cabinet the customer wants and passes the answer on through the store. Each
 * Choice looks up its name and picture in the shared `kinds` table, so the screen itself holds no
 * text or drawing for a kind. A press records the kind and moves on to 'Welcome'.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { VersionAndNumberComponent } from '#/components/page/VersionAndNumberComponent';
import { Logo } from '#/components/pictures/Logo';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { type ClientType, EClientTypes } from '#/core/api/AppConfig';
import { NavigationService } from '#/core/NavigationService';
import { useIsTablet } from '#/platform/device';
import { setClientType } from '#/store/slices/main';
import { useAppDispatch } from '#/store/store';
import { kinds } from './kinds';

export function ClientTypeScreen() {
  // Decides between stacked and side-by-side choices. The tablet style stands later in the array,
  // so its flexGrow of 0 overrides the 1 from `choices`; on a phone the entry is false and is
  // ignored.
  const isTablet = useIsTablet();
  return (
    <Page>
      <View style={styles.page}>
        <View role="img" aria-label="Корвилан" style={styles.logo}>
          <Logo size={60} color={colors.CARROT_ORANGE} />
          <Text style={styles.name}>Корвилан</Text>
        </View>
        <Text role="heading" style={styles.question}>
          Пожалуйста, выберите тип личного кабинета
        </Text>
        <View style={[styles.choices, isTablet && styles.sideBySide]}>
          <Choice kind={EClientTypes.INDIVIDUAL} />
          <Choice kind={EClientTypes.ENTITY} />
        </View>
        <VersionAndNumberComponent color={inks.GRAY} />
      </View>
    </Page>
  );
}

function Choice({ kind }: { kind: ClientType }) {
  const dispatch = useAppDispatch();
  // Picture needs its capital letter, as JSX takes a lower-case tag for a built-in element.
  const { name, Picture } = kinds[kind];
  return (
    <Pressable
      role="button"
      onPress={() => {
        // The kind is stored before the move, so that the next page does not start out with the
        // previous one.
        dispatch(setClientType(kind));
        NavigationService.navigate('Welcome');
      }}
      style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
    >
      <Text style={styles.caption}>
        Для <Text style={styles.captionName}>{name}</Text>
      </Text>
      <View style={styles.picture}>
        <Picture />
      </View>
    </Pressable>
  );
}

/**
 * Both choices start from a flexBasis of 200 and grow equally. In a stack that basis is a height;
 * in the tablet row, which is fixed at 360 high, it is a width.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    gap: 20,
    width: '100%',
    maxWidth: 880,
    padding: layout.PAGE_PADDING,
  },
  logo: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  name: { ...fonts.FONT_H2, color: colors.CARROT_ORANGE },
  question: {
    ...fonts.FONT_R17,
    alignSelf: 'center',
    maxWidth: 260,
    color: colors.GRAYISH_BLUE,
    textAlign: 'center',
  },
  choices: { flexGrow: 1, gap: 20 },
  sideBySide: { flexGrow: 0, flexDirection: 'row', height: 360 },
  choice: {
    flexGrow: 1,
    flexBasis: 200,
    alignItems: 'center',
    gap: 8,
    padding: layout.PAGE_PADDING,
    borderWidth: 1,
    borderColor: colors.GAINSBOROUGH,
    borderRadius: 5,
  },
  pressed: { borderColor: colors.CARROT_ORANGE, backgroundColor: colors.WHITE_ORANGE },
  caption: { ...fonts.FONT_R18, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  captionName: fonts.FONT_R18B,
  picture: { flexGrow: 1, flexBasis: 130, width: '100%' },
});
