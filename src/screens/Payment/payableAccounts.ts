import type { Option } from '#/components/sheets/OptionList';
import { inks } from '#/components/style/theme';
import type { Account, AccountObject } from '#/core/api/records';
import { owedFor } from '#/core/debt';
import { formatSum, type Kopecks } from '#/core/money';

/** What can be paid: a personal account or a contract, with its place. */
export interface PayableAccount extends Account {
  branchCode?: string;
  /** The address or organisation that it belongs to. */
  object: AccountObject;
}

export const payableAccounts = (objects: AccountObject[]): PayableAccount[] =>
  objects.flatMap((object) =>
    object.accounts.map((account) => ({
      ...account,
      object,
      // An organisation has one region for all its contracts.
      branchCode: object.branch?.code ?? object.accounts[0]?.branch_code,
    })),
  );

/** Only organisations are told by how much they have overpaid. */
const owedText = (owed: Kopecks, isEntity: boolean) =>
  owed > 0 || (owed < 0 && isEntity) ? formatSum(Math.abs(owed)) : 'Оплачено';

/** The account in the list of those to choose from. */
export function accountOption(account: PayableAccount, isEntity: boolean): Option {
  const owed = owedFor(account);
  return {
    id: account.id,
    title: `${isEntity ? 'Договор' : 'Счёт'} №${account.number}`,
    subtitle: account.object.address,
    right: owed === undefined ? undefined : owedText(owed, isEntity),
    rightStyle: { color: (owed ?? 0) > 0 ? inks.RED : inks.GREEN },
  };
}
