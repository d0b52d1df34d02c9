/*
 * Offers a request form, the company's site and its phone, each in a block of its own. The site
 * and the phone come from the configuration, and a block is left out when its setting is empty.
 * The number is shown in its domestic form, while the call is made with the number as configured.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Page } from '#/components/page/Page';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { callPhone } from '#/core/callPhone';
import { applyMask } from '#/core/masks';
import { NavigationService } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { digitsOf } from '#/core/phone';

/**
 * Read once, when the module loads, and the domestic form is worked out at the same time. Digits
 * 78000000000 become 88000000000, which the mask turns into 8 (800) 000-00-00; only a 7 at the
 * very start is replaced, so later sevens stay.
 */
const { contact_centre_phone: phone, link_help_and_support: site } = AppConfig;

/** "8 (800) 000-00-00" */
const domestic = applyMask('8 (999) 999-99-99', digitsOf(phone).replace(/^7/, '8'));

/** All ways to the company on one page. No control leads here yet. */
export const HelpAndSupportScreen = () => (
  <Page>
    <View style={styles.block}>
      <Text style={styles.invitation}>
        Если у Вас есть какие-либо вопросы, замечания или проблемы в части деятельности Компании —
        Вы можете подать заявку через Обратную связь прямо в личном кабинете.
      </Text>
      <Button
        title="Обратная связь"
        onPress={() => NavigationService.navigate('CreateTicketFromMore')}
        style={styles.button}
      />
    </View>
    {!!site && (
      <View style={styles.block}>
        <Text style={styles.text}>
          Также, у нас есть расширенная база ответов на различные вопросы на сайте компании
        </Text>
        <Link title="Перейти на сайт Компании" onPress={() => openPage(site)} />
      </View>
    )}
    {!!phone && (
      <View style={styles.block}>
        <Text style={styles.text}>
          Не нашли ответ на свой вопрос? Спросите наших специалистов по телефону
        </Text>
        <Link title={domestic} onPress={() => callPhone(phone)} />
        <Text style={styles.hours}>пн-вс 7:00-19:00</Text>
      </View>
    )}
  </Page>
);

/**
 * Plain text with the role of a link, so that assistive technology can announce it as one.
 */
const Link = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Text role="link" onPress={onPress} style={styles.link}>
    {title}
  </Text>
);

/**
 * Declared after the components that use it, which works because they read it when they render and
 * not while the module loads.
 */
const styles = StyleSheet.create({
  block: {
    gap: layout.PAGE_PADDING,
    padding: layout.PAGE_PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  invitation: { ...fonts.FONT_B17R, color: colors.SIGNAL_BLACK },
  button: { maxWidth: 440 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  link: { ...fonts.FONT_B15S, color: inks.ORANGE, textDecorationLine: 'underline' },
  hours: { ...fonts.FONT_B15S, color: colors.SIGNAL_BLACK },
});
