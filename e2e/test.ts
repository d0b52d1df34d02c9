import { test as base, expect } from '@playwright/test';
import { createServer, type RunningServer } from '../server/createServer';

export { expect };

/** Every test has a server with data of its own: `server.state`, `server.requests`, `refuse` … */
export const test = base.extend<{ server: RunningServer }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixtures' names from it.
  server: async ({}, use) => {
    const server = await createServer();
    await use(server);
    await server.close();
  },

  baseURL: ({ server }, use) => use(server.url),

  page: async ({ page }, use) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await use(page);
    // Answers that a test still holds back when it ends are nobody's fault.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    expect(errors, 'errors thrown in the page').toEqual([]);
  },
});
