/*
 * Lists the contracts under their organisations, each with a switch for whether it is shown. The
 * list comes from the account slice, and a switch keeps no value of its own: it dispatches
 * settingsHideContract and goes on reading the contract's hidden flag. Pressing the row itself
 * opens the contract's details. The only local state is a busy flag in each row, so one contract
 * can wait for its answer while the others stay usable.
 */
import { useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { FormSwitch } from '#/components/form/FormSwitch';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { ShortNumberBadge } from '#/components/pictures/ShortNumberBadge';
import { PageRow } from '#/components/rows/PageRow';
import { colors, layout } from '#/components/style/theme';
import type { Account, AccountObject } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { showFailure } from '#/core/showFailure';
import { settingsHideContract } from '#/store/slices/account/changes';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { OrganizationTitle } from './OrganizationTitle';

/** Which contracts the home screen shows, and which organisations stay in the cabinet. */
export function HideContractsScreen() {
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  // A failed load takes over the screen only when there is nothing to show. With contracts already
  // in the store the list stays, and the error is not displayed here.
  if (objectsLoadingError && !objects.length) return <ObjectsError />;

  // Each section carries its object beside the data, because both the header and the rows need the
  // organisation. The grey band goes above every section but the first, which is recognised by
  // identity with objects[0].
  return (
    <Page
      scrolls={false}
      isLoading={objectsLoading && objects.length === 0}
      empty={objects.length === 0 && 'У вас нет ни одного объекта'}
    >
      <SectionList
        sections={objects.map((object) => ({ object, data: object.accounts }))}
        keyExtractor={({ id }) => String(id)}
        stickySectionHeadersEnabled={false}
        renderSectionHeader={({ section: { object } }) => (
          <>
            {object !== objects[0] && <View style={styles.band} />}
            <OrganizationTitle organization={object} />
          </>
        )}
        renderItem={({ item, index, section: { object, data } }) => (
          <Contract
            organization={object}
            contract={item}
            isLastElement={index === data.length - 1}
          />
        )}
      />
    </Page>
  );
}

interface ContractProps {
  organization: AccountObject;
  contract: Account;
  isLastElement: boolean;
}

function Contract({ organization, contract, isLastElement }: ContractProps) {
  // A contract that comes without the flag counts as shown.
  const { id, number, short_number, hidden = false } = contract;
  const dispatch = useAppDispatch();
  const [isBusy, setBusy] = useState(false);

  // One change at a time: the switch ends where the server has it.
  const show = async (isShown: boolean) => {
    setBusy(true);
    const change = { organization_id: organization.id, account_id: id, hidden: !isShown };
    // The catch turns a refusal into a message and lets the function go on, so the switch is
    // enabled again after a failure too.
    await dispatch(settingsHideContract(change)).catch(showFailure);
    setBusy(false);
  };

  return (
    <View>
      <PageRow
        left={<ShortNumberBadge text={short_number} />}
        title={`Договор №${number}`}
        isLastElement={isLastElement}
        onPress={() =>
          NavigationService.navigate('ProfileAccountDetail', { accountId: id, number })
        }
        right={<View style={styles.switchPlace} />}
      />
      {/* Not inside the row: a button can't hold another control. */}
      <View style={styles.switch}>
        <FormSwitch
          label={`Показывать договор №${number}`}
          value={!hidden}
          onValueChange={show}
          disabled={isBusy}
        />
      </View>
    </View>
  );
}

/**
 * The switch lies over the row, stretched from top to bottom to centre it vertically. The empty
 * switchPlace inside the row reserves width on the right, so the two have to be changed together.
 */
const styles = StyleSheet.create({
  band: { height: 24, backgroundColor: colors.MAIN_GRAY },
  switchPlace: { width: layout.TOUCH },
  switch: {
    position: 'absolute',
    top: 0,
    right: layout.PAGE_PADDING,
    bottom: 0,
    justifyContent: 'center',
  },
});
