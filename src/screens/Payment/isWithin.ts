/** Whether a page belongs to a domain or to one of its subdomains, and comes safely. */
export function isWithin(domain: string, url: string) {
  if (!domain || !URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  return protocol === 'https:' && (hostname === domain || hostname.endsWith(`.${domain}`));
}
