import { AppConfig } from '#/core/api/AppConfig';
import { startLink } from '#/platform/links';
import { secureStore } from '#/platform/secureStore';

const site = AppConfig.base_protocol + AppConfig.base_host;

/** Links in the company's letters, and the sign-in pages that go on from them. */
const LINKS = [
  { prefix: site + AppConfig.reset_password_url, route: 'ResetPassword' },
  { prefix: site + AppConfig.entity_simple_register_url, route: 'EntitySimpleRegister' },
] as const;

export function makeDeepLink(link: string | null) {
  const known = LINKS.find(({ prefix }) => link?.startsWith(prefix));
  if (!link || !known) return null;
  return { route: known.route, letter: Object.fromEntries(new URL(link).searchParams) };
}

const LAST = 'korvilan.link';

let isTaken = false;
let taken: string | undefined;

/** The link that started the application. It leads somewhere once in a run. */
export async function takeStartLink() {
  if (isTaken) return null;
  isTaken = true;
  const link = await startLink();
  const known = makeDeepLink(link);
  if (!link || !known || link === (await secureStore.get(LAST).catch(() => null))) return null;
  taken = link;
  return known;
}

/**
 * Android hands the link over once more when it has ended the process. That helps whoever has still to
 * go on from it, but must not turn out a customer who is in again.
 */
export async function closeStartLink() {
  if (taken) await secureStore.set(LAST, taken);
  taken = undefined;
}
