import { spawn } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { ensureChromium } from './chromium';

interface Count {
  passed: number;
  failed: number;
}

interface Step {
  name: string;
  command: string;
  cwd?: string;
  env?: Record<string, string>;
  /** Reads how many tests passed and failed; a step without it counts as one. */
  count?: () => Count;
}

/** Bundlers take about this much memory each. */
const STEP_MEMORY = 2.5e9;

const folder = mkdtempSync(join(tmpdir(), 'korvilan-test-'));
const inFolder = (name: string) => join(folder, name);
const read = (name: string) => JSON.parse(readFileSync(inFolder(name), 'utf8'));

/** The native projects are made in a copy: they would lie in the way of the next ones here. */
function copyForNativeProjects() {
  const copy = inFolder('native');
  for (const name of ['app.config.ts', 'package.json', 'assets', 'src/appDescriptor.json']) {
    cpSync(name, join(copy, name), { recursive: true });
  }
  symlinkSync(resolve('node_modules'), join(copy, 'node_modules'));
  return copy;
}

const checks: Step[] = [
  { name: 'Browser version', command: 'tsx scripts/buildWeb.ts' },
  {
    name: 'Android and iOS bundles',
    command: `expo export -p android -p ios --output-dir ${inFolder('bundles')}`,
  },
  {
    name: 'Unit tests',
    command: `jest --json --outputFile=${inFolder('unit.json')}`,
    count: () => {
      const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = read('unit.json');
      return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites };
    },
  },
  { name: 'Types', command: 'tsc --noEmit' },
  { name: 'Lint', command: 'biome check --colors=off' },
  {
    name: 'Native projects',
    command: 'expo prebuild --no-install',
    cwd: copyForNativeProjects(),
  },
];

const browserTests: Step = {
  name: 'Browser tests',
  command: 'playwright test --reporter=list,json',
  env: { PLAYWRIGHT_JSON_OUTPUT_FILE: inFolder('browser.json') },
  count: () => {
    const { expected, unexpected, flaky } = read('browser.json').stats;
    return { passed: expected + flaky, failed: unexpected };
  },
};

/** Runs a step and shows what it said only when it failed. */
async function run({ name, command, cwd, env, count }: Step): Promise<Count> {
  const startedAt = Date.now();
  const child = spawn(command, { shell: true, cwd, env: { ...process.env, CI: '1', ...env } });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text: string) => {
      output += text;
    });
  }
  const code = await new Promise((end) => child.on('close', end));
  const result = code === 0 ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 };
  try {
    Object.assign(result, count?.());
  } catch {
    // It ended before it could write its results.
  }
  // A step can fail beside its tests, as when the browser does not start.
  if (code !== 0) result.failed = Math.max(result.failed, 1);

  const seconds = Math.round((Date.now() - startedAt) / 1000);
  console.log(`${result.failed ? '✗' : '✓'} ${name} (${seconds} s)`);
  if (result.failed) console.log(output);
  return result;
}

/** Side by side, as many as the machine has memory and processors for. */
async function runAll(steps: Step[]) {
  const waiting = [...steps];
  const results: Count[] = [];
  const worker = async () => {
    for (let step = waiting.shift(); step; step = waiting.shift()) results.push(await run(step));
  };
  const room = Math.floor(process.availableMemory() / STEP_MEMORY);
  const workers = Math.max(1, Math.min(room, availableParallelism()));
  await Promise.all(Array.from({ length: workers }, worker));
  return results;
}

async function test() {
  ensureChromium();
  const results = [...(await runAll(checks)), await run(browserTests)];
  const sum = (kind: keyof Count) => results.reduce((total, result) => total + result[kind], 0);
  if (sum('failed')) process.exitCode = 1;
  console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
}

test()
  .catch((error) => {
    console.error(error.message);
    console.log('0 passed, 1 failed');
    process.exitCode = 1;
  })
  .finally(() => rmSync(folder, { recursive: true }));
