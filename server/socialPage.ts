import { pageStyle } from './bankPages';

interface Network {
  title: string;
  /** What the application is given, as this network does it. */
  proof: string;
}

const networks: Record<string, Network> = {
  vkontakte: { title: 'Вконтакте', proof: '#access_token=demo' },
  odnoklassniki: { title: 'Одноклассники', proof: '?code=demo' },
};

/** Plays the page on which a social network asks its customer for permission. */
export function socialPage(name: string) {
  const network = networks[name];
  if (!network) return '';
  const { title, proof } = network;
  return `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${pageStyle}</style>
<main>
  <small>Учебная социальная сеть</small>
  <h1>${title}</h1>
  Корвилан просит разрешения на вход.
  <button onclick="answer('${proof}')">Разрешить</button>
  <button onclick="answer('?error=access_denied')">Отказать</button>
</main>
<script>
  const returnTo = new URLSearchParams(location.search).get('redirect_uri');
  const answer = (text) => location.assign(returnTo + text);
</script>
</html>`;
}
