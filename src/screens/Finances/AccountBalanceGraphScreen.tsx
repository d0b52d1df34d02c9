import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ServiceDiagram } from '#/components/charts/ServiceDiagram';
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageRow } from '#/components/rows/PageRow';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import { formatRouble, toKopecks } from '#/core/money';
import { useParams } from '#/core/NavigationService';
import { AmountHeadline } from './BalanceParts';
import { useBalance } from './useBalance';

/** Which services the debt of a personal account consists of. */
export function AccountBalanceGraphScreen() {
  const { balance, page } = useBalance(useParams('AccountBalanceGraph').id);
  const [selectedId, setSelectedId] = useState<Id>();
  if (!balance) return <Page {...page} />;

  const owed = balance.services.filter(({ actual_balance }) => actual_balance > 0);
  const toggle = ({ id }: { id: Id }) => setSelectedId(sameId(id, selectedId) ? undefined : id);
  return (
    <Page>
      <AmountHeadline debt={toKopecks(balance.balance)} />
      <Text role="heading" style={styles.title}>
        {`Структура долга за ${balance.month}, ${balance.year}`}
      </Text>
      <ServiceDiagram
        services={owed}
        valueAccessor={(service) => service.actual_balance}
        selectedId={selectedId}
        onItemPress={toggle}
      />
      {!owed.length && <Message text="У вас нет услуг с задолженностью" />}
      <View role="radiogroup" style={styles.rows}>
        {owed.map((service, index) => {
          const isSelected = sameId(service.id, selectedId);
          return (
            <PageRow
              key={service.id}
              {...serviceLook(service.code)}
              title={service.name}
              titleStyle={isSelected && { color: inks.ORANGE }}
              right={formatRouble(service.formatted_actual_balance)}
              rightStyle={{ color: inks.RED }}
              isLastElement={index === owed.length - 1}
              role="radio"
              aria-checked={isSelected}
              onPress={() => toggle(service)}
            />
          );
        })}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  title: {
    ...fonts.FONT_B15R,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: layout.PAGE_PADDING,
    color: colors.GRAYISH_BLUE,
    textAlign: 'center',
  },
  rows: { paddingTop: layout.PAGE_PADDING },
});
