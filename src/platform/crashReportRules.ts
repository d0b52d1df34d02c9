/**
 * What the reporter would collect by itself and must not: the trail of presses spells out a PIN, and
 * the page's address may hold the token of a letter.
 */
const INDISCREET = ['Breadcrumbs', 'HttpContext'];

export const crashReportRules = {
  sendDefaultPii: false,
  integrations: <Integration extends { name: string }>(standard: Integration[]) =>
    standard.filter(({ name }) => !INDISCREET.includes(name)),
};
