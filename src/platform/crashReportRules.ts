/**
 * What the reporter would do by itself and must not: the trail of presses spells out a PIN, the page's
 * address may hold the token of a letter, and a second visit to a page is no duplicate of the first.
 */
const UNWANTED = ['Breadcrumbs', 'HttpContext', 'Dedupe'];

export const crashReportRules = {
  sendDefaultPii: false,
  integrations: <Integration extends { name: string }>(standard: Integration[]) =>
    standard.filter(({ name }) => !UNWANTED.includes(name)),
};
