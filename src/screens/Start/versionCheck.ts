/*
 * Reads the reply about versions in two ways: as an announcement of technical works or as the
 * record of minimal versions. findStop asks for the works first.
 */
import type { HttpReply } from '#/core/api/Response';
import type { AppVersions } from '#/core/api/records';
import { isOlder } from '#/core/versions';
import { device } from '#/platform/device';

interface TechnicalWorks {
  title: string;
  message: string;
}

/** The server announces technical works as a piece of markup in place of the usual record. */
export function technicalWorksIn({ data }: HttpReply): TechnicalWorks | undefined {
  if (typeof data !== 'string' || !data.includes('type="texwork"')) return undefined;
  // The reply type="texwork" title="A" text="B"> gives A and B. The s flag lets both run over
  // several lines; without a match both are undefined.
  const [, title, message] = data.match(/title="(.*?)"\s*text="(.*?)">/s) ?? [];
  if (title === undefined || message === undefined) throw new Error('Unreadable technical works');
  return { title, message };
}

export function isUpdateNeeded(versions: AppVersions | null): boolean {
  // On Android the key is android_minimal_version. No record, or no entry for the platform, means
  // no update is demanded.
  const minimal = versions?.[`${device.os}_minimal_version`];
  return !!minimal && isOlder(device.version, minimal);
}
