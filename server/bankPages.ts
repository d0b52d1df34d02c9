/*
 * Makes the page of a practice bank, where a payment or a card binding is agreed to or refused.
 * `bankPage` chooses wording and fields from the transaction; the script inside posts the answer
 * to the page's own address, then tells the app that the page is done.
 */
import { formatMoney } from '../src/core/money';
import type { Transaction } from './state';

interface Words {
  heading: string;
  agree: string;
  refuse: string;
}

const words = {
  card: { heading: 'Оплата картой', agree: 'Оплатить', refuse: 'Отклонить платеж' },
  binding: { heading: 'Привязка карты', agree: 'Привязать карту', refuse: 'Отказать в привязке' },
  sbp: { heading: 'Оплата через СБП', agree: 'Оплатить', refuse: 'Отменить' },
} satisfies Record<string, Words>;

/**
 * The first button is painted as the main one, so the agreeing button has to stay first in
 * `bankPage`.
 */
export const pageStyle = `
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #f2f4f6;
    font: 17px/1.4 system-ui, sans-serif; color: #22282d }
  main { box-sizing: border-box; width: min(100%, 420px); padding: 32px 24px; background: #fff;
    border-radius: 16px }
  small { color: #66717a }
  h1 { margin: 4px 0 16px; font-size: 24px }
  strong { display: block; margin: 16px 0 24px; font-size: 32px }
  input { box-sizing: border-box; width: 100%; min-height: 48px; padding: 0 16px; font: inherit;
    border: 1px solid #c4cace; border-radius: 12px }
  button { width: 100%; min-height: 48px; margin-top: 12px; border: 0; border-radius: 24px;
    font: inherit; background: #eceff1; color: inherit; cursor: pointer }
  button:first-of-type { background: #1f6f4a; color: #fff }
  button:disabled { opacity: .5 }`;

/** Tells the application that the page is finished, wherever the page is shown. */
const script = `
  const leave = (payload) => {
    const message = JSON.stringify({ type: 'close', payload });
    window.ReactNativeWebView?.postMessage(message);
    if (window.parent !== window) window.parent.postMessage(message, '*');
    document.querySelector('main').textContent = 'Готово. Можно вернуться в приложение.';
  };
  const finish = async (success) => {
    for (const button of document.querySelectorAll('button')) button.disabled = true;
    const email = document.querySelector('input')?.value ?? '';
    const body = success ? 'agree ' + email : 'refuse';
    await fetch(location.href, { method: 'POST', body });
    leave({ success });
  };`;

/** The page of the bank: for a card payment, for a card binding or for a fast payment. */
export function bankPage({ purpose, amount, method, status }: Transaction) {
  // The method decides before the amount does. After that a missing amount means a binding, while
  // an amount of 0 would still count as a payment.
  const { heading, agree, refuse } =
    method === 'qr-sbp' ? words.sbp : amount === undefined ? words.binding : words.card;
  // Where no address is asked for, the script finds no input and posts `agree ` with nothing after
  // it.
  const asksEmail = method === 'credit-card' && amount !== undefined;
  // The last button calls `leave` without a payload: the server is told nothing, the transaction
  // stays as it was, and the app receives just `{"type":"close"}`.
  const buttons = `
    ${asksEmail ? '<input type="email" aria-label="Email для чека" placeholder="Email для чека">' : ''}
    <button onclick="finish(true)">${agree}</button>
    <button onclick="finish(false)">${refuse}</button>
    <button onclick="leave()">Закрыть</button>`;
  // Once the status is no longer `new`, the page opens without buttons, so it offers no second
  // answer.
  return `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${heading}</title>
<style>${pageStyle}</style>
<main>
  <small>Учебный банк. Деньги не списываются</small>
  <h1>${heading}</h1>
  ${purpose}
  ${amount === undefined ? '' : `<strong>${formatMoney(amount)} ₽</strong>`}
  ${status === 'new' ? buttons : 'Операция уже завершена.'}
</main>
<script>${script}</script>
</html>`;
}
