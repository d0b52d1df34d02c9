/*
 * Draws services as a ring and as a list of rows that share one selection, so a press on either
 * side highlights the service in both. The caller supplies the amounts through `amountOf` and, if
 * it likes, a text for the share through `shareOf`. The selection lives here and isn't reported to
 * the caller.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ServiceDiagram } from '#/components/charts/ServiceDiagram';
import { PageRow } from '#/components/rows/PageRow';
import { serviceLook } from '#/components/style/servicePresentation';
import { inks, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Named } from '#/core/api/records';
import { formatSum, toKopecks } from '#/core/money';
import { amountColor } from './BalanceParts';

interface Props<Service extends Named> {
  services: Service[];
  /**
   * In the unit that `toKopecks` takes, not in kopecks. The ring gets the raw value, with 0 for
   * undefined, while the rows convert it first.
   */
  amountOf: (service: Service) => number | undefined;
  /**
   * What it returns becomes the subtitle of the row.
   */
  shareOf?: (service: Service) => string | undefined;
}

/** What an amount consists of: a ring, and the services as rows. One can be picked out. */
export function ServiceShares<Service extends Named>({
  services,
  amountOf,
  shareOf,
}: Props<Service>) {
  const [selectedId, setSelectedId] = useState<Id>();
  // Pressing the selected service again clears the selection, unlike an ordinary radio button. Ids
  // are compared through `sameId` here and in the rows, so both agree on what is selected.
  const toggle = ({ id }: { id: Id }) => setSelectedId(sameId(id, selectedId) ? undefined : id);

  return (
    <>
      <ServiceDiagram
        services={services}
        valueAccessor={(service) => amountOf(service) ?? 0}
        selectedId={selectedId}
        onItemPress={toggle}
      />
      <View role="radiogroup" style={styles.rows}>
        {services.map((service) => {
          const isSelected = sameId(service.id, selectedId);
          const amount = toKopecks(amountOf(service));
          return (
            <PageRow
              key={service.id}
              {...serviceLook(service.code)}
              title={service.name}
              titleStyle={isSelected && { color: inks.ORANGE }}
              subtitle={shareOf?.(service)}
              right={formatSum(amount)}
              rightStyle={{ color: amountColor(amount) }}
              isLastElement={service === services.at(-1)}
              role="radio"
              aria-checked={isSelected}
              onPress={() => toggle(service)}
            />
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: layout.PAGE_PADDING } });
