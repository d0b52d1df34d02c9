/*
 * Shows the bills that the list of accruals left in the store, either one month per page or all in
 * one graph. Both views share the selected position, so a month chosen in the graph is the one
 * open on going back to the pages. Nothing is requested here: with an empty store only the notice
 * remains.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormSwitchSelector } from '#/components/form/FormSwitchSelector';
import { Page } from '#/components/page/Page';
import { Pager } from '#/components/page/Pager';
import { layout } from '#/components/style/theme';
import { monthTitle } from '#/core/dates';
import { useParams } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { AccrualGraph } from './AccrualGraph';
import { AccrualMonth } from './AccrualMonth';

const tabs = [
  { value: 'diagram', label: 'Диаграмма' },
  { value: 'graph', label: 'График' },
] as const;

/** The months of a household's bills: each by its services, or all beside each other. */
export function AccountAccrualDetailStatisticsScreen() {
  const { accountId, index } = useParams('AccountAccrualDetailStatistics');
  const history = useAppSelector(({ statistics }) => statistics.openedAccruals);
  // Time goes from left to right.
  const accruals = [...history].reverse();
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('diagram');
  // The index counts in the order of the store, so it is mirrored: of 12 months, index 0 becomes
  // 11 and index 2 becomes 9. An index without a month falls back to the last page.
  const [selected, setSelected] = useState(accruals.length - 1 - (history[index] ? index : 0));
  // With no months the position above is -1, which must not reach the pager or the graph.
  if (!accruals.length) return <Page empty="Нет начислений за выбранный период" />;

  return (
    <Page scrolls={tab === 'graph'}>
      <View style={styles.tabs}>
        <FormSwitchSelector values={tabs} value={tab} onChange={setTab} />
      </View>
      {tab === 'diagram' ? (
        <Pager
          titles={accruals.map(monthTitle)}
          index={selected}
          onChange={setSelected}
          renderPage={(index) =>
            accruals[index] && <AccrualMonth accountId={accountId} accrual={accruals[index]} />
          }
        />
      ) : (
        <AccrualGraph accruals={accruals} selected={selected} onSelect={setSelected} />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ tabs: { padding: layout.PAGE_PADDING } });
