import { KvApi } from './KvApi';
import type { HttpReply } from './Response';

let asked: Promise<HttpReply> | undefined;

/** Sends the first version check before anything needs its answer. */
export function askAhead() {
  asked = KvApi.checkAppVersion();
  // Whoever takes the answer handles the failure.
  asked.catch(() => {});
}

/** What the server says of versions and technical works. */
export function askVersions() {
  const answer = asked ?? KvApi.checkAppVersion();
  asked = undefined;
  return answer;
}
