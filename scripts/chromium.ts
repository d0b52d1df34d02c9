/*
 * Finds a Chromium for the browser tests and installs one if there is none. `findChromium` only
 * looks, while `ensureChromium` looks, installs if needed, looks again and tries to start what it
 * found.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser named by `CHROMIUM`, the machine's own, or the one Playwright has installed. */
export function findChromium(): string | undefined {
  // Returned without a look at the disk; a wrong path shows when `ensureChromium` tries to start
  // it.
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  // Folders go before names: every name is tried in the first folder of `PATH` before the second
  // is reached.
  const places = folders.flatMap((folder: string) => NAMES.map((name) => join(folder, name)));
  return [...places, chromium.executablePath()].find(existsSync);
}

const runs = (command: string, ...parameters: string[]) =>
  spawnSync(command, parameters, { stdio: 'inherit' }).status === 0;

const isDebian = () =>
  existsSync('/etc/os-release') && /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));

/** Makes sure that the browser tests have a browser that starts. */
export function ensureChromium() {
  if (!findChromium()) {
    const isRoot = process.getuid?.() === 0;
    if (isRoot && isDebian()) {
      console.log('No Chromium found: installing the Debian package.');
      if (runs('apt-get', 'update', '-qq')) runs('apt-get', 'install', '-y', '-qq', 'chromium');
    } else {
      console.log('No Chromium found: installing the one of Playwright.');
      // Installing system libraries takes root, hence `--with-deps` only then.
      runs('playwright', 'install', ...(isRoot ? ['--with-deps'] : []), 'chromium');
    }
  }
  // Judges by the outcome, not by the installer's exit code.
  const found = findChromium();
  if (found && spawnSync(found, ['--version']).status === 0) return;
  throw new Error(
    `${found ? `${found} does not start` : 'Chromium could not be installed'}. ` +
      'Install it and name it: CHROMIUM=/path/to/chromium npm test',
  );
}
