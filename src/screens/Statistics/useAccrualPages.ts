/*
 * Pages through an account's accruals: usePages supplies the part to load, and the period, client
 * type and branch join it in each request.
 */
import { useState } from 'react';
import { usePages } from '#/components/page/usePages';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Accrual } from '#/core/api/records';
import { ALL_MONTHS, lastMonths, periodQuery } from '#/core/dates';
import { useAppSelector } from '#/store/store';

/** All bills of a household's account, newest first. */
export function useAccrualPages(account_id: Id) {
  const client_type = useAppSelector(({ main }) => main.clientType);
  const branch = useAppSelector(({ profile }) => profile.client.branch_code);
  // The lazy initialiser fixes the period at mount, so later pages are cut from the same window.
  const [window] = useState(() => periodQuery(lastMonths(ALL_MONTHS)));
  return usePages<Accrual>(10, async (part) => {
    const query = { account_id, ...window, ...part, client_type, branch };
    return (await KvApi.getAccrualsStatistics(query)).content.accruals;
  });
}
