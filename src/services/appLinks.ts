import { AppConfig } from '#/core/api/AppConfig';
import { startLink } from '#/platform/links';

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

let isTaken = false;

/** The link that started the application. It leads somewhere once: its token is used up then. */
export async function takeStartLink() {
  if (isTaken) return null;
  isTaken = true;
  return makeDeepLink(await startLink());
}
