/*
 * Shows the suppliers of a chosen organisation, then the details and contracts of one supplier.
 * Both screens get their list from `useProviders`, which reads the store by organisation id and
 * loads what is absent. Navigation passes the ids, and the detail screen uses them to find the
 * supplier in that list again. From there a tab switches between the supplier's data and its
 * contracts, and pressing a contract opens it in a sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormSwitchSelector } from '#/components/form/FormSwitchSelector';
import { Loaded } from '#/components/page/Loaded';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { ShortNumberBadge } from '#/components/pictures/ShortNumberBadge';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { PageRow } from '#/components/rows/PageRow';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, inks, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Provider } from '#/core/api/records';
import { formatRouble, toKopecks } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { amountColor } from '#/screens/Finances/BalanceParts';
import { getProviders } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';

/**
 * The store keeps one list per organisation. An undefined entry means that this organisation's
 * list is not there yet, while an empty array counts as loaded and gives an empty list of
 * suppliers.
 */
function useProviders(organizationId: Id, isRefreshed: boolean) {
  const dispatch = useAppDispatch();
  const providers = useAppSelector((state) => state.settings.providers[organizationId]);
  const page = useLoaded(!!providers, () => dispatch(getProviders(organizationId)), {
    isRefreshed,
    failure: 'Не удалось загрузить список поставщиков',
  });
  return { providers, page };
}

/** Who supplies the organisation that the customer chooses. */
export function EntityProvidersScreen() {
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  const [chosen, setChosen] = useState<Id>();
  // Without a match the first object is taken, so the screen has an organisation before anything
  // is chosen and also when the chosen one has left the list. Only an empty `objects` leaves
  // `current` undefined.
  const current = objects.find(({ id }) => sameId(id, chosen)) ?? objects[0];
  // The error replaces the screen only when there is nothing to show; objects already in the store
  // stay usable after a failed load. This return must stay below all hooks, because React needs
  // the same hooks to run on each render.
  if (objectsLoadingError && !current) return <ObjectsError />;

  return (
    <Page isLoading={!current && objectsLoading} empty={!current && 'У вас нет ни одного объекта'}>
      <ModalPicker
        title="Выберите организацию"
        items={objects.map(({ id, name }) => ({
          id,
          title: name,
          iconName: 'company',
          iconBackgroundColor: colors.BLUE,
        }))}
        selectedItemId={current?.id}
        onChange={setChosen}
      />
      {current && <Providers key={current.id} organizationId={current.id} />}
    </Page>
  );
}

/**
 * The parent gives it the organisation's id as key, so choosing another organisation mounts it
 * anew and no loading state is carried over from the one before.
 */
function Providers({ organizationId }: { organizationId: Id }) {
  const { providers, page } = useProviders(organizationId, true);
  // `empty` is set for a missing list as well as for one without entries; the loading state in
  // `page` is passed along with it.
  return (
    <Loaded
      {...page}
      empty={!providers?.length && 'Для выбранной организации не найдено поставщиков'}
    >
      <PageContentTitle title="Выберите поставщика" />
      {providers?.map(({ id, name }, index) => (
        <PageRow
          key={id}
          iconName="provider"
          title={name}
          rightIconName="chevron-right"
          isLastElement={index === providers.length - 1}
          onPress={() =>
            NavigationService.navigate('SettingsEntityProvidersDetail', {
              organizationId,
              id,
              providerName: name,
            })
          }
        />
      ))}
    </Loaded>
  );
}

/**
 * `as const` keeps the values as literals, from which the type of the `tab` state is derived. The
 * screen tests only for 'info' and shows the contracts otherwise, so a third tab would need its
 * own branch there.
 */
const TABS = [
  { value: 'info', label: 'Информация' },
  { value: 'accounts', label: 'Договоры' },
] as const;

export function EntityProvidersDetailScreen() {
  const params = useParams('SettingsEntityProvidersDetail');
  // Passes false for `isRefreshed`, where the list screen passes true. If the store has no list
  // for this organisation, the hook still has the means to load it.
  const { providers, page } = useProviders(params.organizationId, false);
  const [tab, setTab] = useState<(typeof TABS)[number]['value']>('info');
  // Undefined until the list is there, or when no supplier in it has this id. The tabs are placed
  // without regard to it, the content below them only once it is found.
  const provider = providers?.find(({ id }) => sameId(id, params.id));

  return (
    <Page {...page} empty={!provider && 'Для выбранной организации не найдено поставщиков'}>
      <View style={styles.tabs}>
        <FormSwitchSelector values={TABS} value={tab} onChange={setTab} />
      </View>
      {provider &&
        (tab === 'info' ? (
          <InfoBlock
            rows={[
              ['Полное наименование поставщика услуги', provider.name],
              ['ИНН', provider.inn],
              ['КПП', provider.kpp],
              ['ОГРН', provider.ogrn],
              ['Дата регистрации', provider.registration_date],
              ['БИК', provider.bik],
              ['E-mail', provider.email],
              ['Юридический адрес', provider.legal_address],
            ]}
          />
        ) : (
          <ProviderContracts provider={provider} />
        ))}
    </Page>
  );
}

function ProviderContracts({ provider }: { provider: Provider }) {
  // The default gives the formatting and the colour a string to work on when the supplier has no
  // balance.
  const { contracts, balance_deb_formatted = '' } = provider;
  // Holds the pressed contract itself; undefined means that the sheet is closed. The block inside
  // the sheet is created even then, which is why its rows read `opened` with `?.`.
  const [opened, setOpened] = useState<Provider['contracts'][number]>();
  // The total stands below the contracts and is shown even if there are none; only the grey band
  // that separates it is then left without its style. The amount and its colour come from the same
  // balance: one is formatted as roubles, the other is picked by `amountColor` from the value in
  // kopecks. Contract numbers serve as keys, so they have to be unique within a supplier.
  return (
    <>
      {contracts.map((contract, index) => (
        <PageRow
          key={contract.contract_number}
          left={<ShortNumberBadge text={contract.short_contract_number ?? ''} />}
          title={`№ ${contract.contract_number}`}
          subtitle={contract.contract_date}
          right={contract.status}
          rightStyle={{ color: contract.is_active ? inks.GREEN : inks.GRAY }}
          isLastElement={index === contracts.length - 1}
          onPress={() => setOpened(contract)}
        />
      ))}
      <View style={contracts.length > 0 && styles.band} />
      <PageRow
        title="Общая задолженность по поставщику:"
        right={formatRouble(balance_deb_formatted)}
        rightStyle={{ color: amountColor(toKopecks(balance_deb_formatted)) }}
        isLastElement
      />
      <Sheet
        visible={!!opened}
        onClose={() => setOpened(undefined)}
        title={opened && `№ ${opened.contract_number}`}
      >
        <InfoBlock
          rows={[
            ['№ договора', opened?.contract_number],
            ['Статус', opened?.status],
            ['Дата заключения', opened?.contract_date],
          ]}
        />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  tabs: { padding: layout.PAGE_PADDING, paddingBottom: 0 },
  band: { height: 24, backgroundColor: colors.MAIN_GRAY },
});
