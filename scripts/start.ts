/*
 * Brings the browser version up to date, serves it with invented customers and prints how to sign
 * in. Any failure on the way ends the process with code 1.
 */
import { createServer } from '../server/createServer';
import { demoLogins } from '../server/seed';
import { buildWeb } from './buildWeb';

const PORT = Number(process.env.PORT || 8080);

async function start() {
  // Goes first because it blocks and throws: no server starts when the build fails.
  buildWeb();
  const { url } = await createServer({ port: PORT });
  const logins = Object.values(demoLogins.customers).map(
    ({ login, title }) => `  ${login.padEnd(14)}${title}`,
  );
  console.log(`
Корвилан is running: ${url}

Open the address in a browser and sign in with one of these invented customers.
The password is ${demoLogins.password}, any code from an SMS or a letter is ${demoLogins.code}.

${logins.join('\n')}

What you change lasts until you stop the server with Ctrl+C.
`);
}

start().catch((error) => {
  const isTaken = error.code === 'EADDRINUSE';
  console.error(
    isTaken ? `Port ${PORT} is in use. Choose another: PORT=8090 npm start` : error.message,
  );
  process.exit(1);
});
