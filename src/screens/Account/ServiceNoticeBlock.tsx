/*
 * Card with the supplier's notice, a link for reporting that it is wrong and a cross to close it.
 * The notice text is split into title and body by `noticeTexts`, and the link opens the ticket
 * form with its category already chosen. Closing is remembered in the component's own state, so it
 * lasts as long as the component stays mounted; a parent that needs more passes `onClose`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CloseButton } from '#/components/buttons/CloseButton';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import type { ServiceNotice } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { noticeTexts } from './accountModel';

interface Props {
  notice?: ServiceNotice;
  /** For those who remember that the customer has closed the card. */
  onClose?: () => void;
}

/** What the supplier has to say about an address or a premise. */
export function ServiceNoticeBlock({ notice, onClose }: Props) {
  // The hooks have to stay above the early return, since React needs them called in the same order
  // at each render.
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const [isClosed, setIsClosed] = useState(false);
  // Once closed, the card stays hidden even if a different notice is passed in.
  if (!notice?.service || !notice.text || isClosed) return null;

  const report = () => {
    EventsService.setStartEvent('open_create_ticket_screen', { actionId: 'OpenCreateTicketScrn' });
    // Organisations and private customers have different subcategory codes for the same complaint.
    NavigationService.navigate('TicketCreate', {
      categoryCode: 'complaints_and_suggestions',
      subcategoryCode: isEntity ? 'quality_information' : 'quality_of_information',
      call_type: 'despirancy_report',
    });
  };

  // A text such as "Внимание!" is all title: the body is then empty and its line is left out.
  const { title, body } = noticeTexts(notice);
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {!!body && <Text style={styles.body}>{body}</Text>}
        <Touchable role="link" onPress={report} style={styles.report}>
          <Icon name="exclamation-mark" size={16} color={inks.ORANGE} />
          <Text style={styles.reportText}>Сообщить о несоответствии</Text>
        </Touchable>
      </View>
      <CloseButton
        onPress={() => {
          setIsClosed(true);
          onClose?.();
        }}
        style={styles.cross}
      />
    </View>
  );
}

/**
 * The negative bottom margin of `report` cancels the card's lower padding of 12, so the link can
 * be as tall as a touch target without making the card taller by as much.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    marginTop: 12,
    marginHorizontal: layout.PAGE_PADDING,
    paddingVertical: 12,
    paddingLeft: 12,
    borderWidth: 1,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 10,
    backgroundColor: colors.WHITE,
  },
  texts: { flex: 1, gap: 4 },
  title: { ...fonts.FONT_B15S, color: inks.ORANGE },
  body: { ...fonts.FONT_C14, color: colors.SIGNAL_BLACK },
  report: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: layout.TOUCH,
    marginBottom: -12,
  },
  reportText: { ...fonts.FONT_C14, color: inks.ORANGE },
  // The glyph, not its touch area, lines up with the title.
  cross: { marginTop: -12 },
});
