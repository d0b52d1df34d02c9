/*
 * Fetches the frequent questions for the customer's branch and shows them as titled groups of rows
 * that unfold into answers. The groups and the reason of a failure are local state: load fills one
 * or the other, and useLoaded gets the load, a flag for whether there is anything to show, and the
 * failure text. An answer that starts with a paragraph tag is rendered as rich text, any other as
 * plain text.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { RichText } from '#/components/page/RichText';
import { useLoaded } from '#/components/page/useLoaded';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { colors, fonts, layout } from '#/components/style/theme';
import { failureText } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { FaqGroup } from '#/core/api/records';
import { useAppSelector } from '#/store/store';

/** Questions that customers of the region often ask. */
export function FAQScreen() {
  const branch = useAppSelector((state) => state.profile.client.branch_code);
  const [groups, setGroups] = useState<FaqGroup[]>([]);
  const [reason, setReason] = useState<string>();

  const load = async () => {
    try {
      const { faq } = (await KvApi.getFaqList({ branch_code: branch ?? '' })).content;
      // A missing or empty list is treated as a failure, because groups would stay empty and the
      // page would have nothing to show. Throwing here sends it down the same path as a failed
      // request.
      if (!faq?.length) throw new Error('Список пустой');
      setGroups(faq);
    } catch (error) {
      // Setting the reason renders the screen again, which is how it gets into the failure text
      // below.
      setReason(failureText(error));
      // Thrown again so that the caller sees the load fail; otherwise the promise would resolve as
      // if it had gone well.
      throw error;
    }
  };
  const page = useLoaded(groups.length > 0, load, {
    failure: `Произошла ошибка, пожалуйста, попробуйте позже\n\n${reason}`,
  });

  return (
    <Page {...page}>
      <PageContent column>
        {groups.map(({ name, items }) => (
          <View key={name}>
            <PageContentTitle title={name} />
            {items.map(({ id, question, answer }) => (
              <CollapsiblePlatform key={id} title={question} titleStyle={fonts.FONT_B15R}>
                <View style={styles.answer}>
                  {answer.startsWith('<p>') ? (
                    <RichText html={answer} textStyle={styles.text} />
                  ) : (
                    <Text style={styles.text}>{answer}</Text>
                  )}
                </View>
              </CollapsiblePlatform>
            ))}
          </View>
        ))}
      </PageContent>
    </Page>
  );
}

const styles = StyleSheet.create({
  answer: {
    margin: layout.PAGE_PADDING,
    padding: layout.PAGE_PADDING,
    borderRadius: 5,
    backgroundColor: colors.MAIN_GRAY,
  },
  text: { ...fonts.FONT_C13, color: colors.SIGNAL_BLACK },
});
