/**
 * Words a byte count in steps of 1024.
 */
const units = ['Bytes', 'KB', 'MB', 'GB'];

/** "1.5 KB" */
export function formatBytes(size: number) {
  // Zero skips the logarithm, which would be -Infinity; 1536 gives the power 1.
  const power = size && Math.floor(Math.log(size) / Math.log(1024));
  return `${Math.round((size / 1024 ** power) * 100) / 100} ${units[power]}`;
}
