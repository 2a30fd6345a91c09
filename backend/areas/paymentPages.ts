import type { FastifyInstance, FastifyReply } from 'fastify';

import { escape, page } from '../html';
import type { Payment } from '../purse';
import type { World } from '../world';

type Params = { Params: { id: string; step: string }; Querystring: Record<string, string> };

const html = (reply: FastifyReply, title: string, body: string) =>
  reply.type('text/html; charset=utf-8').send(page(title, `<section>${body}</section>`, look));
const look = `.sum{font-size:30px;font-weight:700;text-align:center}.button,button{width:100%;text-align:center}
label{display:block;margin:0 0 12px;font-size:14px}.pair{display:grid;align-items:end;grid-template-columns:1fr 1fr;gap:12px}`;
const button = (href: string, text: string, plain = false) =>
  `<p><a class="button${plain ? ' plain' : ''}" href="${escape(href)}">${text}</a></p>`;
const yen = (amount: number) => `${amount.toLocaleString('en')}円`;
const sumOf = ({ amount }: Payment) => `<p class="sum">${yen(amount)}</p>`;

const what = {
  gift: 'ギフトカード',
  point: 'チャージポイント',
  ticket: '施術回数券',
  order: '施術料金',
};

/**
 * The fields for a card. The whole number stays in the page: only what is shown of it later goes to the
 * server.
 */
const cardForm = (action: string, submit: string) => `<form action="${escape(action)}">
<label>カード番号<input id="number" inputmode="numeric" autocomplete="off" required pattern="[0-9 ]{14,19}" value="4111 1111 1111 1111"></label>
<div class="pair"><label>有効期限<input name="expire" required pattern="(0[1-9]|1[0-2])/[0-9]{2}" value="12/29"></label>
<label>セキュリティコード<input inputmode="numeric" autocomplete="off" required pattern="[0-9]{3,4}" value="123"></label></div>
<label>カード名義人<input name="holder" required value="VELMORA MEMBER"></label>
<input type="hidden" name="last"><p><button>${submit}</button></p></form>
<script>document.forms[0].onsubmit = ({target}) => { target.last.value = document.getElementById('number').value.slice(-4); };</script>`;

const question = (yes: string, no: string) =>
  '<p>カード会社の本人認証を行います。</p>' +
  button(yes, '認証する') +
  button(no, '中断する', true);

/** The bank's question as a text that the app shows itself. */
export const bankQuestion = (payment: Payment, address: string): string =>
  page(
    '本人認証',
    `<section>${sumOf(payment)}${question(`${address}?then=finish&status=success`, `${address}?then=finish&status=fail`)}</section>`,
    look,
  );

/** The payment providers' pages. They end by going to the address that the app has named. */
export const register = (app: FastifyInstance, { purse }: World): void => {
  const finish = (name: string) => `/api/v2/payments/${name}`;

  app.get<Params>('/paypay/pay/:id', ({ params: { id } }, reply) => {
    const payment = purse.payment(id);
    return html(
      reply,
      'PayPayでお支払い',
      `<p>べるもら　${what[payment.kind]}</p>${sumOf(payment)}` +
        button(`/paypay/do/${id}/pay`, '支払う') +
        button(`/paypay/do/${id}/cancel`, 'キャンセル', true),
    );
  });

  app.get<Params>('/card-payment/pay/:id', ({ params: { id } }, reply) => {
    const payment = purse.payment(id);
    const doing = `/card-payment/do/${id}`;
    if (payment.amount > 0) {
      return html(
        reply,
        'クレジットカードでお支払い',
        `<p>べるもら　${what[payment.kind]}</p>${sumOf(payment)}` +
          cardForm(`${doing}/pay`, '支払う') +
          button(`${doing}/cancel`, 'キャンセル', true),
      );
    }
    const card = purse.cards.get(payment.customer.id);
    return html(
      reply,
      'クレジットカードの登録',
      card
        ? `<p>${card.cardNo}<br>有効期限 ${card.expire}</p>${button(`${doing}/delete`, '登録を削除する', true)}`
        : cardForm(`${doing}/register`, 'カードを登録する'),
    );
  });

  for (const provider of ['paypay', 'card-payment']) {
    app.get<Params>(`/${provider}/do/:id/:step`, ({ params, query }, reply) => {
      const payment = purse.payment(params.id);
      const { step } = params;
      if (step === 'pay') purse.pay(payment);
      if (step === 'cancel' && payment.state === 'open') payment.state = 'cancelled';
      if (step === 'delete') purse.cards.delete(payment.customer.id);
      if (step === 'register') {
        purse.cards.set(payment.customer.id, {
          cardNo: `************${query.last}`,
          holderName: query.holder,
          expire: query.expire,
          cardSeq: '0',
          cardName: 'VISA',
        });
      }
      const end = String(payment.body.redirect_url ?? '/');
      const tellsMore = provider === 'card-payment' && payment.state === 'paid';
      return reply.redirect(tellsMore && purse.providers.endsTwice ? `${end}?status=success` : end);
    });
  }

  app.get<Params>('/card-payment/secure/:id', ({ params: { id }, query }, reply) => {
    const payment = purse.payment(id);
    const { status, then } = query;
    if (!status) {
      // Each part of the app has its own word for a failure.
      const failed = payment.kind === 'order' ? 'error' : 'fail';
      const yes = purse.providers.refuses ? failed : 'success';
      const links = question(`?status=${yes}&p=${id}`, `?status=${failed}`);
      return html(reply, '本人認証', sumOf(payment) + links);
    }
    if (status === 'success') {
      purse.pay(payment);
      // The bank tells the server first, whether the customer comes back to the app or not.
      if (payment.state === 'paid') purse.settle(payment);
    } else if (payment.state === 'open') payment.state = 'cancelled';
    if (then) return reply.redirect(finish('gmo_secure_transaction_finish'));
    return html(reply, '本人認証', '<p>アプリに戻ります。</p>');
  });

  for (const name of [
    'gmo_member_transaction_finish',
    'gmo_payment_transaction_finish',
    'gmo_secure_transaction_finish',
    'paypay_transaction_finish',
    'paypay_payment_transaction_finish',
    'payment_service_ticket_transaction_finish',
    'payment_service_ticket_gmo_transaction_finish',
  ]) {
    app.get<Params>(finish(name), ({ query }, reply) => {
      const again = query.status ? '<script>location.replace(location.pathname)</script>' : '';
      return html(reply, 'お手続き', `<p>アプリに戻ります。</p>${again}`);
    });
  }
};
