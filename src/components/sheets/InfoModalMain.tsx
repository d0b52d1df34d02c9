/*
 * Shows announcements one at a time in a centred dialog. When the list or the account changes, a
 * short timer starts; once it fires, the items not examined before go through `takeDueModals`, and
 * what comes back is appended to a queue. The head of the queue is what the dialog shows, and
 * dropping it brings up the next. Buttons drop the head and report their caption, while a close
 * requested by the dialog itself only drops it.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { CloseButton } from '#/components/buttons/CloseButton';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import type { InfoModalItem } from '#/core/api/records';
import { openPage } from '#/core/openPage';
import { plainText } from '#/core/richText';
import { reportModalButton, takeDueModals } from '#/services/infoModals';
import { InfoModalCenter } from './InfoModalCenter';

interface Props {
  modals: InfoModalItem[];
  /** Given on the page of an account, where modals are counted for each account. */
  accountId?: Id;
}

const CLOSE = 'Закрыть';
const DELAY = 200;

/** The company's announcements, one after another, as often as each one's rule wants. */
export function InfoModalMain({ modals, accountId }: Props) {
  const [queue, setQueue] = useState<InfoModalItem[]>([]);
  // Ids already handed to `takeDueModals`. A ref, since adding to it needs no new render.
  const examined = useRef(new Set<Id>());

  // The list may be replaced by a fresher one: then only what is new in it joins the queue.
  useEffect(() => {
    const timer = setTimeout(async () => {
      const fresh = modals.filter(({ id }) => !examined.current.has(id));
      // Marked before the await, so that a list arriving while the answer is pending doesn't hand
      // over the same ids again.
      for (const { id } of fresh) examined.current.add(id);
      const due = await takeDueModals(fresh, accountId);
      setQueue((waiting) => [...waiting, ...due]);
    }, DELAY);
    // Stops only a timer that hasn't fired: a run that is already awaiting still adds its result
    // to the queue.
    return () => clearTimeout(timer);
  }, [modals, accountId]);

  const showNext = () => setQueue(([, ...waiting]) => waiting);
  // Undefined for an empty queue, which closes the dialog; `InfoModalCenter` keeps the last
  // announcement in view while it fades.
  const [modal] = queue;

  return (
    <InfoModalCenter
      visible={modal !== undefined}
      onClose={showNext}
      scrolls={false}
      label={modal && plainText(modal.name)}
    >
      {modal && <Announcement key={modal.id} modal={modal} onDone={showNext} />}
    </InfoModalCenter>
  );
}

function Announcement({ modal, onDone }: { modal: InfoModalItem; onDone: () => void }) {
  const { name, description, image, link, options } = modal;
  // With `||` an empty caption falls back too, and a press is then reported under the same word as
  // the cross.
  const mainButton = modal.button_text || CLOSE;
  const secondButton = options?.button_text2;

  const press = (button: string) => {
    onDone();
    reportModalButton(modal, button);
  };

  const pressMain = () => {
    press(mainButton);
    if (link) openPage(link);
  };

  return (
    <View style={styles.page}>
      {!!image && <Image source={{ uri: image }} style={styles.image} />}
      <ScrollView contentContainerStyle={styles.column}>
        <CloseButton onPress={() => press(CLOSE)} style={styles.cross} />
        <Text role="heading" style={styles.title}>
          {plainText(name)}
        </Text>
        <Text style={styles.text}>{plainText(description)}</Text>
        {secondButton && <Button title={secondButton} onPress={() => press(secondButton)} />}
        <Button title={mainButton} onPress={pressMain} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexShrink: 1 },
  image: { position: 'absolute', width: '110%', height: '110%' },
  column: { gap: layout.PAGE_PADDING, padding: layout.PAGE_PADDING, paddingTop: 0 },
  cross: {
    alignSelf: 'flex-end',
    marginRight: -layout.PAGE_PADDING,
    marginBottom: -layout.PAGE_PADDING,
  },
  title: { ...fonts.FONT_H3, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  text: { ...fonts.FONT_B15S, color: colors.SIGNAL_BLACK, textAlign: 'justify' },
});
