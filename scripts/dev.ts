import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { createServer } from '../server/createServer';
import { schemeFor } from '../src/core/api/AppConfig';

const API_PORT = 8090;

/** The address under which phones in the same network reach this machine. */
const ownAddress = () =>
  Object.values(networkInterfaces())
    .flat()
    .filter((network) => network?.family === 'IPv4' && !network.internal)
    .map((network) => network?.address ?? '')
    // The app speaks plain http only with private networks.
    .find((address) => schemeFor(address) === 'http://') ?? 'localhost';

/** Runs an Expo command with a development server, unless another one is set. */
async function run(command: string[]) {
  const env = { ...process.env };
  if (!env.EXPO_PUBLIC_API_HOST) {
    const { port } = await createServer({ port: API_PORT });
    env.EXPO_PUBLIC_API_HOST = `${ownAddress()}:${port}`;
    console.log(`Development server: http://${env.EXPO_PUBLIC_API_HOST}`);
  }
  const expo = spawn('expo', command, { stdio: 'inherit', env });
  expo.on('exit', (code) => process.exit(code ?? 1));
}

run(process.argv.slice(2)).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
