import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, statSync, writeFileSync } from 'node:fs';

const INPUTS = [
  'src/**/*.*',
  'assets/*',
  'public/*',
  'app.config.ts',
  'babel.config.js',
  'package.json',
  'package-lock.json',
];
const STAMP = 'dist/inputs';
const DRAFT = ' draft';

/** Leaves out what nobody imports; files that act on import stand in `sideEffects` of package.json. */
const TREE_SHAKING = {
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
};

/** Changes with every file and setting that the built page depends on. */
function inputs() {
  const hash = createHash('sha256');
  const files = INPUTS.flatMap((pattern) => globSync(pattern)).filter(
    (file) => !file.includes('.test.'),
  );
  for (const file of files.sort()) hash.update(`${file} ${statSync(file).mtimeMs}\n`);
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\n`);
  }
  return hash.digest('hex');
}

const built = () => (existsSync(STAMP) ? readFileSync(STAMP, 'utf8') : '');
export const isDraft = () => built().endsWith(DRAFT);

/**
 * Builds the browser version into `dist`, unless the one there is up to date. A draft is ready in
 * seconds after an edit; it carries what nobody imports, and serves only to be tried.
 */
export function buildWeb({ asDraft = false } = {}) {
  const final = inputs();
  const draft = final + DRAFT;
  if (built() === final || (asDraft && built() === draft)) return;
  console.log('Building the browser version…');
  const options = asDraft ? ['--no-minify'] : [];
  const { status } = spawnSync('expo', ['export', '--platform', 'web', ...options], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, ...(!asDraft && TREE_SHAKING) },
  });
  if (status !== 0) throw new Error('The browser version could not be built.');
  writeFileSync(STAMP, asDraft ? draft : final);
}

if (require.main === module) buildWeb();
