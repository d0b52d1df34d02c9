/*
 * Shows the known properties of one premise as titled rows. On mounting, the page dispatches a
 * load, then reads the entry that the store keeps under the key of the same premise. Loading,
 * failure and emptiness are handed to `Page`, whose retry repeats the load.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { InfoRow } from '#/components/rows/InfoRow';
import { layout } from '#/components/style/theme';
import type { PremiseInfo } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { premiseKey } from '#/store/slices/account/meters';
import { accountPremiseInfo } from '#/store/slices/account/premiseDetails';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * The order here is the order on the page. The `Record` type makes the compiler ask for a title
 * when `PremiseInfo` gains a field.
 */
const titles: Record<keyof PremiseInfo, string> = {
  type: 'Тип помещения',
  meters_count: 'Количество установленных ПУ',
  square: 'Площадь',
  floor_count: 'Этажность',
  building_year: 'Год постройки',
  connection_point: 'Точка подключения',
  attached_power: 'Присоединенная мощность',
  max_power: 'Максимальная мощность:',
};

export function AccountPremiseInfoScreen() {
  const { organizationId, accountId, premiseId } = useParams('AccountPremiseInfo');
  const dispatch = useAppDispatch();
  const premise = {
    organization_id: organizationId,
    account_id: accountId,
    premise_id: premiseId,
  };
  // Undefined until the store has an entry for this premise, which the page treats as loading.
  const details = useAppSelector((state) => state.account.premiseDetails[premiseKey(premise)]);

  const load = () => dispatch(accountPremiseInfo(premise));
  useEffect(() => {
    load();
  }, []);

  const rows = Object.entries(titles).map(([field, title]) => {
    // Compared with null so that a zero stays: a `floor_count` of 0 becomes "0" and is shown,
    // while null and undefined become '' and are filtered out below.
    const value = details?.info?.[field as keyof PremiseInfo];
    return { title, body: value == null ? '' : String(value) };
  });
  const known = rows.filter(({ body }) => body);

  return (
    <Page
      isLoading={!details || details.isLoading}
      error={details?.isError && 'Не удалось загрузить информацию об объекте'}
      onRetry={load}
      empty={known.length === 0 && 'Подробная информация по этому объекту отсутствует'}
    >
      <PageContent style={styles.content}>
        {known.map((row) => (
          <InfoRow key={row.title} {...row} />
        ))}
      </PageContent>
    </Page>
  );
}

const styles = StyleSheet.create({ content: { padding: layout.PAGE_PADDING } });
