import { contextWith } from '../testing';

/** Balances by the id of their service, in roubles; below 0 is an overpayment. */
type Balances = Record<string, number>;

const names: Record<string, string> = { 1: 'Свет', 2: 'Вода', 3: 'Тепло' };

const entryOf = (balances: Balances) => ({
  isLoading: false,
  isError: false,
  balance: {
    balance: 0,
    formatted_balance: '',
    month: '',
    month_rp: '',
    year: 2026,
    services: Object.entries(balances).map(([id, balance]) => ({
      id,
      code: id,
      name: names[id] ?? id,
      actual_balance: balance,
      formatted_actual_balance: '',
      end_balance: balance,
      formatted_end_balance: '',
    })),
  },
});

/** What a topic knows when these accounts have such balances. The appeal is about account 11. */
export const contextWithBalances = (accounts: Record<string, Balances>) =>
  contextWith({
    accounts: Object.keys(accounts).map((id) => ({ id, number: `63000${id}` })),
    store: {
      accountBalance: {
        entries: Object.fromEntries(
          Object.entries(accounts).map(([id, balances]) => [id, entryOf(balances)]),
        ),
      },
    },
  });
