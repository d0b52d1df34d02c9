/**
 * The browser asks before it closes or reloads the page, in its own words. Returns what takes the
 * question back.
 */
export function askBeforeClosing() {
  const hold = (event: Event) => event.preventDefault();
  window.addEventListener('beforeunload', hold);
  return () => window.removeEventListener('beforeunload', hold);
}
