/*
 * Judges whether the dates of a meter can be right and, if not, shows a box that leads to an
 * appeal about that meter. OldDataNotice asks hasOldData first and renders nothing when the dates
 * pass, so it can be placed without a check around it. A press hands the account and the meter to
 * openMeterAppeal, which other pages can call as well.
 */
import dayjs from 'dayjs';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import type { MeterDevice } from '#/core/api/records';
import { parseDate } from '#/core/dates';
import { NavigationService } from '#/core/NavigationService';

/**
 * Only the fields that are read here, so a caller needn't have a whole device.
 */
type Meter = Pick<MeterDevice, 'id' | 'is_virtual' | 'release_date' | 'verification_period'>;

/** Opens an appeal that corrects what the company knows about a meter. */
export const openMeterAppeal = (id: Id | undefined, prefilledMeterId: Id) =>
  NavigationService.navigate('TicketCreate', {
    id,
    categoryCode: 'operations_personal_account',
    subcategoryCode: 'account_change_meter_data',
    prefilledData: { prefilledMeterId },
  });

/** The dates of the meter can't be right, or its verification is overdue. */
export function hasOldData({ is_virtual, release_date, verification_period }: Meter) {
  // A date that is missing or can't be parsed takes no part in the comparisons below, so a meter
  // without dates isn't reported.
  const released = parseDate(release_date ?? '');
  const due = parseDate(verification_period ?? '');
  const now = dayjs();
  // One true comparison is enough. The present moment includes the time of day while a due date
  // stands for the start of its day, so a meter due today already counts as overdue.
  const isWrong =
    released?.isAfter(now) || due?.isBefore(now) || (released && due && released.isAfter(due));
  // A virtual meter is left alone whatever its dates say. The double negation turns the undefined
  // that missing dates leave behind into false.
  return !is_virtual && !!isWrong;
}

interface Props {
  accountId?: Id;
  device: Meter;
  style?: StyleProp<ViewStyle>;
}

/** Asks the customer for the present dates of a meter. */
export function OldDataNotice({ accountId, device, style }: Props) {
  if (!hasOldData(device)) return null;
  return (
    <Touchable onPress={() => openMeterAppeal(accountId, device.id)} style={[styles.box, style]}>
      <Icon name="question-mark-o" color={colors.CARROT_ORANGE} />
      <View style={styles.texts}>
        <Text style={styles.title}>Обновите информацию о приборе учёта</Text>
        <Text style={styles.text}>
          Подтвердите данные о дате изготовления и сроке поверки счётчика либо внесите новые
          сведения.{'\n'}Загрузите документы, подтверждающие изменения, через{' '}
          <Text style={styles.link}>Обращения</Text>
        </Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.MAIN_GRAY,
  },
  texts: { flex: 1, gap: 4 },
  title: { ...fonts.FONT_B15S, color: inks.ORANGE },
  text: { ...fonts.FONT_C14, color: colors.SIGNAL_BLACK },
  link: { color: inks.ORANGE },
});
