/** Who writes to the consultants. */
export interface ChatProps {
  /** Names the company to the contact centre. */
  showcaseId: number;
  clientId: string;
  /** The contact centre looks at the first ten. */
  accounts: { number: string; branch?: string }[];
  clientType: string;
}

const ACCOUNTS = 10;

/** Regions that the contact centre calls otherwise. */
const regions: Record<string, string> = {
  ulyanov: 'ulyanovsk',
  novgorod: 'nnovgorod',
  chuvashia: 'chuvi',
};

const regionOf = (branch?: string) => (branch ? (regions[branch] ?? branch) : 'common');

/** The chat's view takes everything at once and knows it only by its place. */
export function chatArguments(
  viewTag: number,
  { showcaseId, clientId, accounts, clientType }: ChatProps,
) {
  const places = Array.from({ length: ACCOUNTS }, (_, index) => accounts[index]);
  return [
    viewTag,
    showcaseId,
    clientId,
    ...places.map((account) => account?.number ?? ''),
    ...places.map((account) => (account ? regionOf(account.branch) : '')),
    clientType,
  ];
}
