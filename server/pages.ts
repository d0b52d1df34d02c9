/*
 * Registers the routes that lie outside the endpoint table, working on the same state object as
 * the operations. Hono tries handlers in the order they are added, so the specific addresses come
 * first, then the built application's files, and last the route that answers a path without a dot
 * with index.html. Moving that last route up would let it take over addresses such as /captcha.
 */
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context, Env, Hono } from 'hono';
import { bankPage } from './bankPages';
import { makeCaptcha } from './captcha';
import { makePdf } from './pdf';
import { socialPage } from './socialPage';
import type { State } from './state';

const BUILT_APP = join(__dirname, '../dist');

/** Everything that isn't an operation: the bank, files, pictures and the application itself. */
export function addPages<E extends Env>(app: Hono<E>, state: State) {
  // The address holds text, so the id is turned into a string before the strict comparison.
  const transactionOf = (c: Context) =>
    state.transactions.find(({ id }) => String(id) === c.req.param('id'));

  app.get('/bank/:id', (c) => {
    const transaction = transactionOf(c);
    return transaction ? c.html(bankPage(transaction)) : c.notFound();
  });
  app.post('/bank/:id', async (c) => {
    const transaction = transactionOf(c);
    // Covers an unknown id too, since undefined also differs from 'new'; a transaction that is
    // already settled can't be answered again.
    if (transaction?.status !== 'new') return c.notFound();
    const [answer, email] = (await c.req.text()).split(' ');
    const agreed = answer === 'agree';
    transaction.email = email;
    transaction.status = agreed ? 'registered' : 'declined';
    if (agreed) transaction.complete();
    return c.body(null, 204);
  });

  app.get('/social-network/:name', (c) => c.html(socialPage(c.req.param('name'))));
  // The application watches for this address and closes the page.
  app.get('/social/:type', (c) => c.html('Готово. Можно вернуться в приложение.'));

  app.get('/documents/:name', async (c) => {
    // The first line is the heading and the rest the content; without the parameter both are
    // empty. The name in the path isn't read.
    const [title = '', ...lines] = (c.req.query('text') ?? '').split('\n');
    return c.body(await makePdf(title, lines), 200, { 'Content-Type': 'application/pdf' });
  });
  app.get('/files/:id', (c) => {
    const file = state.files.get(c.req.param('id'));
    return file ? c.body(file.content, 200, { 'Content-Type': file.type }) : c.notFound();
  });
  app.get('/captcha', (c) => {
    const { text, picture } = makeCaptcha();
    // A new picture replaces the remembered text, so no-store matters: a cached picture would no
    // longer match it.
    state.captcha = text;
    return c.body(picture, 200, { 'Content-Type': 'image/png', 'Cache-Control': 'no-store' });
  });
  app.use('/promotions/*', serveStatic({ root: __dirname }));

  app.use(
    serveStatic({
      root: BUILT_APP,
      onFound: (path, c) =>
        // A name with a hash changes with its content.
        c.header(
          'Cache-Control',
          /[\da-f]{32}/.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
        ),
    }),
  );
  // The application finds its way by itself; only a missing file is an error.
  app.get('/:page{[^.]*}', serveStatic({ root: BUILT_APP, path: 'index.html' }));
}
