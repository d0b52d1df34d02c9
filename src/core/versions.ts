const partsOf = (version: string) => version.split('.').map(Number);

/** Compares part by part: 2.10.0 is newer than 2.9.9. A missing part counts as 0. */
export function isOlder(version: string, than: string): boolean {
  const own = partsOf(version);
  const other = partsOf(than);
  for (let i = 0; i < Math.max(own.length, other.length); i++) {
    const difference = (own[i] ?? 0) - (other[i] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}
