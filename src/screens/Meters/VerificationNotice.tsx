/*
 * Shows a text about verification in a box, with a button that opens a sheet of four steps.
 * Whether the sheet is open is the only state. The first three steps come from STEPS, while the
 * fourth is written out in the sheet because it contains a link. That link closes the sheet and
 * opens an appeal for the account.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import type { Id } from '#/core/api/endpoint';
import { NavigationService } from '#/core/NavigationService';

/**
 * The sheet numbers these by position, so index 0 becomes "1.". The step after them has its 4
 * typed in, so adding or removing an entry means changing that number too. Each text is also the
 * React key of its line, so no two may be equal.
 */
const STEPS = [
  `Выбрать специализированную организацию с аккредитацией на данный вид работ. Список аккредитованных организаций представлен на сайте Росаккредитации ${AppConfig.accreditation_registry}`,
  'Самостоятельно связаться с представителями выбранной организации, оформить вызов специалиста для проведения работ',
  'После завершения работ получить у специалиста организации Акты поверки приборов учёта',
];

interface Props {
  /** To which an appeal about the verification belongs. */
  accountId: Id;
  /**
   * Optional: without it the box shows the text alone.
   */
  title?: string | null;
  text?: string | null;
}

/** What the company says about the verification of a meter, and how one gets it done. */
export function VerificationNotice({ accountId, title, text }: Props) {
  const [isHelpOpen, setHelpOpen] = useState(false);
  // The text decides: if it is null, missing or empty, nothing is shown, even when there is a
  // title. The hook stands above this return because hooks must run on each render.
  if (!text) return null;

  const writeAppeal = () => {
    // Without this the flag would stay true as long as the notice is mounted, and the sheet would
    // still be open when the customer returns from the appeal.
    setHelpOpen(false);
    NavigationService.navigate('TicketCreate', {
      id: accountId,
      categoryCode: 'operations_personal_account',
      subcategoryCode: 'verification_metering_device',
    });
  };

  // The title is turned into a boolean before the test, since an empty string would otherwise be
  // rendered itself, outside a Text.
  return (
    <View style={styles.box}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <Text style={styles.text}>{text}</Text>
      <Touchable role="button" onPress={() => setHelpOpen(true)} style={styles.help}>
        <Icon name="question-mark-o" color={colors.CARROT_ORANGE} />
        <Text style={styles.helpText}>Порядок действий при проверке счетчика</Text>
      </Touchable>
      <Sheet
        visible={isHelpOpen}
        onClose={() => setHelpOpen(false)}
        title="Порядок действий при поверке счетчика горячей воды"
      >
        <View style={styles.steps}>
          {STEPS.map((step, index) => (
            <Text key={step} style={styles.text}>
              {`${index + 1}. ${step}`}
            </Text>
          ))}
          <Text style={styles.text}>
            4. Сообщить о проведении поверки исполнителю коммунальной услуги (УК, ТСЖ,
            ЖСК)/ресурсоснабжающую организацию. Отправить в АО «Корвилан» скан-копии Актов поверки
            счётчиков через{' '}
            <Text role="link" onPress={writeAppeal} style={styles.link}>
              Обращение
            </Text>{' '}
            либо очно обратиться в офисы обслуживания клиентов Компании
          </Text>
        </View>
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: 4,
    padding: 12,
    paddingBottom: 0,
    borderRadius: 8,
    backgroundColor: colors.MAIN_GRAY,
  },
  title: { ...fonts.FONT_B15S, color: colors.SIGNAL_BLACK },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  help: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: layout.TOUCH },
  helpText: { ...fonts.FONT_C14, flexShrink: 1, color: inks.ORANGE },
  link: { fontWeight: '700', textDecorationLine: 'underline' },
  steps: { gap: 12, paddingHorizontal: layout.PAGE_PADDING },
});
