/*
 * Lists the customer's notifications in up to three sections: new, seen and push. The lists come
 * from the store, and empty ones are left out together with their headings. Opening the page
 * reports an analytics event and, if there is anything new, marks it as viewed; leaving the page
 * archives it. Viewing and archiving are separate steps, so what is new can stay under its own
 * heading while the customer reads.
 */
import dayjs from 'dayjs';
import { useEffect } from 'react';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PageRow } from '#/components/rows/PageRow';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, inks } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import type { NotificationItem } from '#/core/api/records';
import { archiveNotifications, markNotificationsAsViewed } from '#/store/slices/main';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * The order here is the order on the page. Each list value is a key of the store's notifications,
 * and "as const" keeps it a literal type so that the lookup is type-checked.
 */
const sections = [
  { list: 'new', title: 'Новые уведомления', color: inks.ORANGE },
  { list: 'archive', title: 'Просмотренные', color: colors.SIGNAL_BLACK },
  { list: 'push', title: 'Пуш-уведомления', color: colors.SIGNAL_BLACK },
] as const;

/** What the company has written to the customer. New notifications stay new until the page closes. */
export function NotificationsScreen() {
  const dispatch = useAppDispatch();
  const notifications = useAppSelector((state) => state.main.notifications);
  const hasNew = notifications.new.length > 0;

  // Depending on the flag rather than the list, this runs on opening with something new, and again
  // if new notifications first arrive while the page is open. Further ones do not repeat it while
  // the flag stays true.
  useEffect(() => {
    if (hasNew) dispatch(markNotificationsAsViewed());
  }, [hasNew, dispatch]);
  useEffect(() => {
    EventsService.sendEndedEvent('move_notifications');
    // The cleanup is the closing of the page. It belongs in this effect, not the one above: there
    // a change of hasNew would archive notifications while they are still being read.
    return () => {
      dispatch(archiveNotifications());
    };
  }, [dispatch]);

  return (
    <Page scrolls={false}>
      <SectionList
        sections={sections
          .map((section) => ({ ...section, data: notifications[section.list] }))
          .filter(({ data }) => data.length > 0)}
        keyExtractor={({ created_at }, index) => `${created_at} ${index}`}
        stickySectionHeadersEnabled={false}
        renderSectionHeader={({ section: { title, color } }) => (
          <PageContentTitle title={title} style={{ color }} />
        )}
        renderItem={({ item, index, section: { data } }) => (
          <Notification {...item} isLastElement={index === data.length - 1} />
        )}
      />
    </Page>
  );
}

/**
 * Draws one row. The payload may be absent, and then the title and text stay empty while the date
 * is still shown.
 */
function Notification({
  payload,
  created_at,
  isLastElement,
}: NotificationItem & { isLastElement: boolean }) {
  // With large letters the title and the time may wrap onto separate lines instead of squeezing
  // each other.
  const isLarge = useLargeLetters();
  // A date that dayjs cannot read loses just its line with the hour. The day below is cut from the
  // raw string, so "2024-03-05T09:07:00" shows "9:07" above "2024-03-05".
  const time = dayjs(created_at);
  return (
    <PageRow iconName="wallet" isLastElement={isLastElement}>
      <View style={styles.texts}>
        <View style={[styles.head, isLarge && styles.wrapped]}>
          <Text style={styles.title}>{payload?.title}</Text>
          <Text style={styles.time}>
            {time.isValid() && `${time.format('H:mm')}\n`}
            {created_at.slice(0, 10)}
          </Text>
        </View>
        <Text style={styles.text}>{payload?.text}</Text>
      </View>
    </PageRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  wrapped: { flexWrap: 'wrap' },
  title: { ...fonts.FONT_B15S, flexShrink: 1, color: colors.GRAYISH_BLUE },
  time: { ...fonts.FONT_C13, flexShrink: 0, color: colors.BLACK_69, textAlign: 'right' },
  text: { ...fonts.FONT_C13, color: colors.SIGNAL_BLACK },
});
