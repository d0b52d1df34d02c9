/*
 * Decides which announcements an organisation sees on the home screen and draws them as pop-ups. A
 * notice is due when its condition on the client holds and it hasn't been closed yet; closing adds
 * its name to the local list, and the redraw that follows hides it. The modals kept in the store
 * are handed on separately and don't depend on that list.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { Button } from '#/components/buttons/Button';
import { InfoModalCenter } from '#/components/sheets/InfoModalCenter';
import { InfoModalMain } from '#/components/sheets/InfoModalMain';
import { colors, fonts } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { useAppSelector } from '#/store/store';

/** Regions whose organisations have been told that their data may lag behind. */
const OLD_DATA_BRANCHES = ['kirov', 'oren'];

/** What the company wants to say on the home screen, one after another. */
export function HomeNotices() {
  const { isEntity, modal } = useAppSelector((state) => state.main);
  const client = useAppSelector((state) => state.profile.client);
  // Lives as long as this component stays mounted and is not saved, so a closed notice can come up
  // again after a new mount.
  const [read, setRead] = useState<string[]>([]);

  // The keys double as the names kept in the read list. A client without a branch code is looked
  // up as an empty string, which matches no region, so the notice about old data stays away.
  const notices = {
    oldData: client.has_ccb && OLD_DATA_BRANCHES.includes(client.branch_code ?? ''),
    newYear: client.has_ny_action,
  };
  // Private customers get neither notice, whatever their flags say. An organisation in 'oren' with
  // has_ccb set gets oldData until that name is in the read list.
  const isDue = (name: keyof typeof notices) => isEntity && !!notices[name] && !read.includes(name);
  // Returns the handler instead of closing at once, so it can be called while drawing. The list is
  // copied because React skips the redraw when a state setter gets the same array.
  const close = (name: keyof typeof notices) => () => setRead([...read, name]);

  // The clause with the phone brings its own leading comma, and the full stop stands outside it,
  // so the sentence stays whole when no number is configured.
  return (
    <>
      <Notice title="Уважаемый клиент!" visible={isDue('oldData')} onClose={close('oldData')}>
        <Text style={styles.text}>
          Данные по договорам электроснабжения (баланс по договору, начисление, переданные показания
          и др.) могут быть устаревшими.
        </Text>
        <Text style={styles.text}>
          Личный кабинет обновляется и становится лучше. Мы прилагаем все усилия, чтобы отразить
          актуальные данные в кратчайшие сроки.
        </Text>
        <Text style={styles.text}>
          Если у Вас есть замечания к работе Личного кабинета по электроснабжению, оставьте
          обращение с темой «Жалобы и предложения» и подтемой «На работу Личного кабинета».
        </Text>
      </Notice>
      <Notice
        title="В Новый год – без долгов!"
        visible={isDue('newYear')}
        onClose={close('newYear')}
        picture={<SvgFirBranch />}
      >
        <Text style={styles.text}>Встречайте Новый Год без долгов и выигрывайте с «Корвилан»!</Text>
        <Text style={styles.text}>
          Приглашаем Вашу организацию принять участие в акции «В Новый год – без долгов! для
          юридических лиц». Клиенты, которые выполнили её условия и не имеют задолженности перед
          «Корвилан» и «Дальвента», участвуют в розыгрыше призов автоматически. Условия акции
          опубликованы на сайте компании в разделе «Для бизнеса»
          {!!AppConfig.contact_centre_phone &&
            `, их также можно узнать в контакт-центре по телефону ${AppConfig.contact_centre_phone}`}
          .
        </Text>
        <Text style={styles.text}>Получите шанс выиграть ценные призы!</Text>
        <Text style={styles.footnote}>
          Информация носит справочный характер и не является рекламой. Акция побуждает клиентов
          выполнять обязательства по договорам и не продвигает товары или услуги.
        </Text>
      </Notice>
      <InfoModalMain modals={modal} />
    </>
  );
}

interface NoticeProps {
  title: string;
  visible: boolean;
  onClose: () => void;
  picture?: ReactNode;
  children: ReactNode;
}

/**
 * The button and the modal share one onClose, so either way of closing marks the notice as read.
 */
const Notice = ({ title, visible, onClose, picture, children }: NoticeProps) => (
  <InfoModalCenter visible={visible} onClose={onClose} label={title}>
    <View style={styles.column}>
      {picture}
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
      <Button title="Понятно" onPress={onClose} />
    </View>
  </InfoModalCenter>
);

/**
 * The view box of 180 by 84 has the same proportions as 150 by 70, so the drawing is scaled by 5/6
 * without distortion. The circles come after the path and so lie over the twigs.
 */
const SvgFirBranch = () => (
  <Svg width={150} height={70} viewBox="0 0 180 84" fill="none" style={styles.picture} aria-hidden>
    <Path
      d="M0 8C60 6 112 16 172 46M22 8 44-6M22 8l12 26M52 8 76-6M52 8l12 32M84 12l26-16M84 12l6 34M114 20l30-12M114 20l0 34M142 32l28-4M142 32l-8 28"
      stroke={colors.FERN_CRAIOLA}
      strokeWidth={6}
      strokeLinecap="round"
    />
    <Circle cx={64} cy={58} r={13} fill={colors.CARROT_ORANGE} />
    <Circle cx={114} cy={70} r={11} fill={colors.ELECTRICITY_COLOR} />
  </Svg>
);

/**
 * The picture's margins of -20 cancel the column's padding, which puts the branch right into the
 * upper left corner.
 */
const styles = StyleSheet.create({
  picture: { marginTop: -20, marginLeft: -20, opacity: 0.5 },
  column: { gap: 12, padding: 20 },
  title: { ...fonts.FONT_H3, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  footnote: { ...fonts.FONT_C12, color: colors.BLACK_69, fontStyle: 'italic' },
});
