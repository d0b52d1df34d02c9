/*
 * Shows what is owed under a contract: summary lines first, then a collapsible block for each
 * month. useBalance supplies the periods, from which summaryOf and linesOf build lines of one
 * shape that looksOf turns into row props. A line with documents unfolds into them, and pressing a
 * downloadable one stores it in the screen's state for DocumentSheet. The contract itself comes
 * from the account slice and serves the amount to pay and the debt shown when there are no
 * periods.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, inks } from '#/components/style/theme';
import type { FinancialDocument } from '#/core/api/records';
import { leftToPay, owedFor } from '#/core/debt';
import { formatRouble, toKopecks } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { findAccount } from '#/store/slices/account';
import { useAppSelector } from '#/store/store';
import { AmountHeadline, PayButton, StaleNote } from './BalanceParts';
import { type Line, linesOf, summaryOf } from './contractBalance';
import { DocumentSheet } from './DocumentSheet';
import { useBalance } from './useBalance';

/** Until this day of a month the company may still correct the month before. */
const LAST_CORRECTION_DAY = 15;

/**
 * Ends with a space because the link to the accrual statistics follows it within the same
 * sentence.
 */
const CORRECTIONS = `В период с 1 по ${LAST_CORRECTION_DAY} число информация о начислениях, оплате и задолженности за предыдущий месяц может уточняться. Формирование счетов-фактур осуществляется в срок до 5 числа. По завершении формирования Счета-фактуры будут доступны к просмотру в разделе `;

/** What an organisation owes for a contract, month by month, with the documents behind it. */
export function AccountEntityBalanceScreen() {
  const { id, number } = useParams('AccountEntityBalance');
  const { periods, isStale, page } = useBalance(id);
  const contract = useAppSelector((state) => findAccount(state.account.objects, id));
  // Worked out once, on mount: the note shows on the 15th and not on the 16th. Closing it lasts as
  // long as the screen stays mounted.
  const [hasNote, setHasNote] = useState(() => new Date().getDate() <= LAST_CORRECTION_DAY);
  const [document, setDocument] = useState<FinancialDocument>();
  // Only missing periods stop here. An empty array goes on, since a contract without months may
  // still have a debt to show.
  if (!periods) return <Page {...page} />;

  // Kept in a variable because the last row is found by identity: line === summary.at(-1) needs
  // the same objects that are mapped.
  const summary = summaryOf(periods);
  // Used when there are no periods: a non-zero debt becomes the headline, while zero or a missing
  // contract gives the message that nothing has been charged yet.
  const owed = contract && owedFor(contract);
  return (
    <Page {...page} footer={<PayButton accountId={id} debt={leftToPay(periods, contract)} />}>
      {isStale && <StaleNote />}
      {hasNote && (
        <InfoMessage
          header="Важно!"
          text={
            <>
              {CORRECTIONS}
              <Text
                role="link"
                onPress={() =>
                  NavigationService.navigate('EntityAccountAccrualsStatistics', {
                    accountId: id,
                    number,
                  })
                }
                style={{ color: inks.ORANGE }}
              >
                Статистика начислений
              </Text>
            </>
          }
          onCloseClick={() => setHasNote(false)}
        />
      )}
      {!periods.length &&
        (owed ? <AmountHeadline debt={owed} /> : <Message text="По договору ещё нет начислений" />)}
      <PageContentBlock separated={summary.length > 0}>
        {summary.map((line) => (
          <PageRow key={line.title} {...looksOf(line)} isLastElement={line === summary.at(-1)} />
        ))}
      </PageContentBlock>
      {periods.map((month, index) => (
        <PageContentBlock key={`${month.month_name} ${month.year}`} separated>
          <CollapsiblePlatform title={`${month.month_name}, ${month.year}`}>
            {linesOf(month, index === 0).map((line, place) => (
              <DocumentSpoiler key={place} line={line} onPress={setDocument} />
            ))}
          </CollapsiblePlatform>
        </PageContentBlock>
      ))}
      <DocumentSheet document={document} onClose={() => setDocument(undefined)} />
    </Page>
  );
}

/**
 * Colours by the kind of a line; a line without a kind gets none.
 */
const marks = { debt: inks.RED, paid: inks.GREEN };

/**
 * Shared by plain rows and collapsible ones, so a figure looks the same in both. The colour needs
 * a kind and an amount above zero: a 'debt' line of 0 isn't red.
 */
const looksOf = ({ title, amount, kind }: Line) => ({
  title,
  right: formatRouble(amount),
  rightStyle: kind && toKopecks(amount) > 0 && { color: marks[kind] },
});

interface SpoilerProps {
  line: Line;
  /**
   * Called for a document whose line has canDownload set; rows of other lines get no press
   * handler.
   */
  onPress: (document: FinancialDocument) => void;
}

/** A figure; when documents stand behind it, a press lists them. */
function DocumentSpoiler({ line, onPress }: SpoilerProps) {
  // Mirrors the state of the collapsible block, so the hint to look at the details disappears
  // while they are open.
  const [isOpen, setOpen] = useState(false);
  // Absent documents are treated like an empty list, which leads to a plain row below.
  const { documents = [], canDownload } = line;
  if (!documents.length) return <PageRow {...looksOf(line)} />;

  return (
    <CollapsiblePlatform
      {...looksOf(line)}
      titleStyle={fonts.FONT_B15S}
      subtitle={isOpen ? undefined : 'Посмотреть детализацию'}
      showArrow={false}
      onToggle={setOpen}
    >
      <View style={styles.documents}>
        {documents.map(({ document, amount = '' }) => (
          <PageRow
            key={`${document.id} ${document.date}`}
            iconName="doc-arrow-right"
            iconColor={colors.GRAYISH_BLUE}
            iconBackgroundColor={colors.WHITE}
            title={document.name}
            titleStyle={fonts.FONT_B15R}
            subtitle={canDownload ? 'Скачать документ' : undefined}
            right={formatRouble(amount)}
            onPress={canDownload ? () => onPress(document) : undefined}
          />
        ))}
      </View>
    </CollapsiblePlatform>
  );
}

/**
 * A background of its own sets the unfolded documents apart from the line they belong to.
 */
const styles = StyleSheet.create({
  documents: { backgroundColor: colors.SMOKY_WHITE },
});
