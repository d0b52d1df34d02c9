/*
 * Invites the customer to update and leads to the store on a press. The installed version is
 * compared with the newest one that the application's state holds for this platform. The banner
 * draws nothing when there is no store, when the newest version is unknown or when the installed
 * one is not older.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { IconDisc } from '#/components/pictures/IconDisc';
import { Logo } from '#/components/pictures/Logo';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { isOlder } from '#/core/versions';
import { device } from '#/platform/device';
import { hasStore, tellNoStore, visitStore } from '#/services/openStore';
import { useAppSelector } from '#/store/store';

async function update() {
  // The message waits for the attempt and comes only if that did not succeed.
  if (!(await visitStore())) await tellNoStore();
}

/** Shown while the store has a newer version than the installed one. */
export function UpdateAppBanner() {
  // The key depends on the platform: an `os` of `android` reads `android_actual_version`. Before
  // the versions are loaded this is undefined.
  const newest = useAppSelector((state) => state.app.versions?.[`${device.os}_actual_version`]);
  // The check of `newest` must come before the comparison, which needs two versions.
  if (!hasStore || !newest || !isOlder(device.version, newest)) return null;

  return (
    <Touchable onPress={update} style={styles.banner}>
      <View style={styles.logo}>
        <Logo size={28} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>Обновите приложение</Text>
        <Text style={styles.text}>Попробуйте все доступные функции</Text>
      </View>
      <IconDisc name="download" backgroundColor={colors.DIM_GRAY} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: layout.PAGE_PADDING,
    marginBottom: 0,
    padding: 10,
    borderWidth: 1,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 8,
  },
  logo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 10,
    backgroundColor: colors.CARROT_ORANGE,
  },
  texts: { flex: 1 },
  title: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE },
  text: { ...fonts.FONT_C13, color: inks.ORANGE },
});
