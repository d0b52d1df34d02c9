/*
 * Lets the customer order a statement about an account and open those already formed. OrderForm
 * checks the choice, sends the order and reports success through onOrdered; the screen then thanks
 * the customer and refreshes the paged list. Each row of that list is a Report, which opens its
 * file from the device or downloads it first. The form and the thanks are governed by two flags of
 * the screen, so one press can close both.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InputRadioButton } from '#/components/form/InputChoice';
import { InputDate } from '#/components/form/InputDate';
import { InputTitle } from '#/components/form/InputTitle';
import { Success } from '#/components/messages/Success';
import { useThanks } from '#/components/messages/useThanks';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { usePages } from '#/components/page/usePages';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { Sheet } from '#/components/sheets/Sheet';
import { layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { OrderedReport } from '#/core/api/records';
import { MONTH_PERIOD_FORMAT, parseDate } from '#/core/dates';
import { useParams } from '#/core/NavigationService';
import { showFailure } from '#/core/showFailure';
import { downloadFile, fileExists, openFile } from '#/platform/files';
import { quietly } from '#/store/request';
import { PdfRow } from './PdfRow';

/**
 * type is sent as the doc_type of an order and later used to find the title of a received report.
 * hasPeriod decides whether the form asks for months and sends them.
 */
const kinds = [
  { type: 'GKHP', title: 'Выписка по лицевому счету', hasPeriod: true },
  { type: 'noDebt', title: 'Справка об отсутствии задолженности', hasPeriod: false },
  { type: 'PENI', title: 'Справка по детализации пени', hasPeriod: true },
];

const ORDERED = {
  title: 'Запрос отправлен!',
  text: 'Обращаем внимание, что справка формируется автоматически и время формирования зависит от объёма запрошенных данных. Иногда процесс длится несколько часов. Уведомление о том, что справка сформирована и доступна для просмотра, отразится в разделе «Уведомления». Сформированную справку после её открытия можно сохранить на устройстве.',
};

/**
 * Statements about an account: ordered here, and formed by the company in its own time. No control
 * leads here yet.
 */
export function AccountReportsScreen() {
  const { accountId } = useParams('AccountReportsScreen');
  const thank = useThanks();
  // The fold of the form is held here rather than inside the collapsible block, so that the thanks
  // can close it.
  const [isOrdering, setOrdering] = useState(false);
  const [isOrdered, setOrdered] = useState(false);
  // The account is added to whatever part of the list usePages asks for, so each request stays
  // within this account.
  const pages = usePages<OrderedReport>(5, async (part) => {
    const query = { account_id: accountId, ...part };
    return (await KvApi.getReportsList(query)).content.references;
  });

  // One that was ordered elsewhere meanwhile moves the others on, over the edge of their page.
  const reports = new Map(pages.rows.map((report) => [report.request_guid, report]));

  // A Map keeps a repeated key at its first place with its latest value. Rows A, B, B, C thus
  // become A, B, C, and the row keys below stay unique.
  return (
    <Page scrolls={false}>
      <PagedList
        pages={{ ...pages, rows: [...reports.values()] }}
        header={
          <>
            <PageContentBlock separated>
              <CollapsiblePlatform
                title="Заказать справку"
                isLastElement
                isOpen={isOrdering}
                onToggle={setOrdering}
              >
                <OrderForm
                  onOrdered={() => {
                    thank(ORDERED, () => setOrdered(true));
                    // Loads the list again, since the order just made isn't among the rows fetched
                    // before it.
                    quietly(pages.refresh());
                  }}
                />
              </CollapsiblePlatform>
            </PageContentBlock>
            <PageContentTitle title="Полученные справки" />
          </>
        }
        more="Загрузить ещё"
        empty="Заказанных справок нет"
        renderRow={(report, _, isLast) => (
          <Report key={report.request_guid} report={report} isLast={isLast} />
        )}
      />
      <Sheet visible={isOrdered} onClose={() => setOrdered(false)} label={ORDERED.title}>
        <Success
          {...ORDERED}
          button="Понятно"
          onPress={() => {
            // The button folds the form too, whereas closing the sheet in another way leaves it
            // open.
            setOrdered(false);
            setOrdering(false);
          }}
        />
      </Sheet>
    </Page>
  );
}

function OrderForm({ onOrdered }: { onOrdered: () => void }) {
  const { accountId } = useParams('AccountReportsScreen');
  // Must match a type in kinds: it selects the first radio button, and a type not found there
  // would count as needing no period.
  const [type, setType] = useState('GKHP');
  const [from, setFrom] = useState('');
  const [to, setTo] = useState('');

  // Derived from the type on each render, so the date fields and the check below follow the radio
  // buttons.
  const hasPeriod = kinds.some((kind) => kind.type === type && kind.hasPeriod);
  // The fields hold text; it is parsed here only to be compared, while the order sends the text
  // itself.
  const [start, end] = [from, to].map((month) => parseDate(month, MONTH_PERIOD_FORMAT));
  // A type without a period is ready at once. Otherwise both months must parse and the start may
  // not come after the end: March to March passes, March to January doesn't.
  const isReady = !hasPeriod || (start && end && !start.isAfter(end));

  const order = async () => {
    // Months typed for one type stay in the state after switching to another, so they are left out
    // here when the type has no period.
    const period = hasPeriod ? { period_from: from, period_to: to } : {};
    try {
      const parameters = { account_id: accountId, ...period };
      await withLoading(() => KvApi.orderReport({ doc_type: type, parameters }));
      // Reached only when the order went through; a failed one goes to the catch, and the form
      // keeps its values for another try.
      onOrdered();
    } catch (error) {
      await showFailure(error, 'Не удалось заказать справку');
    }
  };

  return (
    <View style={styles.form}>
      <InputTitle title="Выберите тип справки" />
      <View role="radiogroup" aria-label="Выберите тип справки">
        {kinds.map((kind) => (
          <InputRadioButton
            key={kind.type}
            text={kind.title}
            value={kind.type === type}
            onClick={() => setType(kind.type)}
          />
        ))}
      </View>
      {hasPeriod && (
        <>
          <InputDate
            title="Начало периода формирования"
            placeholder="Выберите дату"
            withoutDays
            value={from}
            onChangeText={setFrom}
          />
          <InputDate
            title="Конец периода формирования"
            placeholder="Выберите дату"
            withoutDays
            value={to}
            onChangeText={setTo}
          />
        </>
      )}
      <Button title="Заказать" disabled={!isReady} onPress={order} style={styles.order} />
    </View>
  );
}

/** A statement formed anew is another file; the same one is downloaded once. */
function Report({ report, isLast }: { report: OrderedReport; isLast: boolean }) {
  const { doc_type, link, request_guid, updated_at } = report;
  // Kept for each row, so opening one statement doesn't mark the others as busy.
  const [isBusy, setBusy] = useState(false);

  const open = async (url: string) => {
    setBusy(true);
    try {
      // The name joins the request with its update time: a new updated_at gives a name not yet on
      // the device, hence a new download, while an unchanged one finds the earlier file.
      const name = `report-${request_guid}-${updated_at}.pdf`;
      // The device is asked first, and the network is used only when the file isn't there. Either
      // way openFile gets the outcome, so it has to wait for a download to finish.
      await openFile((await fileExists(name)) ? name : await downloadFile(url, name));
    } catch (error) {
      showFailure(error);
    }
    // Reached after success and after a failure alike, because the catch doesn't throw the error
    // on.
    setBusy(false);
  };

  // A report without a link can't be pressed, and one whose doc_type isn't in kinds has no title.
  return (
    <PdfRow
      title={kinds.find(({ type }) => type === doc_type)?.title}
      isBusy={isBusy}
      isLastElement={isLast}
      onPress={link ? () => open(link) : undefined}
    />
  );
}

const styles = StyleSheet.create({
  form: { padding: layout.PAGE_PADDING, paddingTop: 0 },
  order: { marginTop: 24 },
});
