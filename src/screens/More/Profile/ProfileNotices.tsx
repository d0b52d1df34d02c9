/*
 * Provides the two notices of the profile form: the list of data still being examined, and the
 * thanks after an appeal has been sent. Both are controlled from outside by visible and onClose
 * and keep no state. The first works out its list from the pending fields with the same
 * disabledByTicket that locks the inputs, so the two agree.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { Success } from '#/components/messages/Success';
import { InfoModalCenter } from '#/components/sheets/InfoModalCenter';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { disabledByTicket } from '#/core/pendingFields';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/**
 * Each label is also the key looked up among the pending fields, so it must match the wording used
 * there. The order here is the order on the screen.
 */
const PERSONAL_DATA_LABELS = [
  'Фамилия',
  'Имя',
  'Отчество',
  'ИНН',
  'СНИЛС',
  'Дата рождения',
  'Место рождения',
  'Серия документа',
  'Номер документа',
  'Кем выдан',
  'Код подразделения',
  'Дата выдачи',
  'Срок действия документа',
];

/** What the office still examines of an earlier change. */
export function PendingNotice({ fields, ...dialog }: Props & { fields?: string[] }) {
  // filter makes a new array, so the push below leaves the constant as it is.
  const labels = PERSONAL_DATA_LABELS.filter((label) => disabledByTicket(label, fields));
  // The type of the document has no lookup of its own: it is listed whenever the series is, and
  // comes last.
  if (disabledByTicket('Серия документа', fields)) labels.push('Тип документа');
  return (
    <InfoModalCenter {...dialog} label="Данные в обработке">
      <View style={styles.notice}>
        <Text style={styles.text}>Данные, отправленные ранее, сейчас находятся в обработке.</Text>
        <Text style={styles.text}>
          После успешного завершения проверки они появятся в разделе «Мой профиль»
        </Text>
        <Text style={styles.text}>Список отправленных данных:</Text>
        <View>
          {labels.map((label) => (
            <Text key={label} style={styles.text}>
              • {label}
            </Text>
          ))}
        </View>
        <Button inverted title="Закрыть" onPress={dialog.onClose} />
      </View>
    </InfoModalCenter>
  );
}

/**
 * Exported because ProfileScreen hands the same words to useThanks, with the sheet as the other
 * way of showing them.
 */
export const THANKS = {
  title: 'Спасибо!',
  text: 'Данные отправлены на обработку. Подтвержденные данные появятся в профиле после проверки в течение нескольких дней',
};

/** The appeal has arrived: the data themselves change later. */
export const ThanksSheet = ({ visible, onClose }: Props) => (
  <Sheet visible={visible} onClose={onClose} label={THANKS.title}>
    <Success {...THANKS} button="Закрыть" onPress={onClose} />
  </Sheet>
);

const styles = StyleSheet.create({
  notice: { gap: 12, padding: layout.PAGE_PADDING, paddingTop: 24 },
  text: { ...fonts.FONT_B17R, color: colors.SIGNAL_BLACK },
});
