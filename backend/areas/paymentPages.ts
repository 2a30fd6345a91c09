import type { FastifyInstance, FastifyReply } from 'fastify';

import { escape, page } from '../html';
import type { World } from '../world';

const html = (reply: FastifyReply, title: string, body: string) =>
  reply.type('text/html; charset=utf-8').send(page(title, `<section>${body}</section>`));
const button = (href: string, text: string, plain = false) =>
  `<p><a class="button${plain ? ' plain' : ''}" href="${escape(href)}">${text}</a></p>`;
type Params = { Params: { id: string; step?: string } };

/** The payment providers' pages. They end by going to the address that the app has named. */
export const register = (app: FastifyInstance, { purse }: World): void => {
  for (const provider of ['paypay', 'card-payment']) {
    app.get<Params>(`/${provider}/pay/:id`, (request, reply) => {
      const { id } = request.params;
      const payment = purse.payment(id);
      const isCardOnly = payment.amount === 0;
      const title = isCardOnly ? 'クレジットカードの登録' : 'お支払い';
      const sum = `<p>${payment.amount.toLocaleString('en')}円をお支払いします。</p>`;
      return html(
        reply,
        title,
        isCardOnly
          ? button(`/card-payment/do/${id}/register`, 'カードを登録する') +
              button(`/card-payment/do/${id}/delete`, '登録を削除する', true)
          : sum +
              button(`/${provider}/do/${id}/paid`, '支払う') +
              button(`/${provider}/do/${id}/cancelled`, 'キャンセル', true),
      );
    });
    app.get<Params>(`/${provider}/do/:id/:step`, (request, reply) => {
      const payment = purse.payment(request.params.id);
      const { step } = request.params;
      if (step === 'paid' || step === 'cancelled') payment.state = step;
      if (step === 'delete') purse.cards.delete(payment.customer.id);
      if (step === 'register') {
        purse.cards.set(payment.customer.id, {
          cardNo: '************1111',
          holderName: 'VELMORA MEMBER',
          expire: '12/29',
          cardSeq: '0',
          cardName: 'VISA',
        });
      }
      return reply.redirect(String(payment.body.redirect_url ?? '/'));
    });
  }
  app.get<Params>('/card-payment/secure/:id', (request, reply) => {
    const { id } = request.params;
    const payment = purse.payment(id);
    const { status } = request.query as { status?: string };
    if (status) {
      payment.state = status === 'success' ? 'paid' : 'cancelled';
      return html(reply, '本人認証', '<p>アプリに戻ります。</p>');
    }
    const failed = payment.kind === 'order' ? 'error' : 'fail';
    return html(
      reply,
      '本人認証',
      '<p>カード会社の本人認証を行います。</p>' +
        button(`?status=success&p=${id}`, '認証する') +
        button(`?status=${failed}`, '中断する', true),
    );
  });
  for (const path of [
    'gmo_member_transaction_finish',
    'gmo_payment_transaction_finish',
    'gmo_secure_transaction_finish',
    'paypay_transaction_finish',
    'paypay_payment_transaction_finish',
    'payment_service_ticket_transaction_finish',
    'payment_service_ticket_gmo_transaction_finish',
  ]) {
    app.get(`/api/v2/payments/${path}`, (_, reply) =>
      html(reply, 'お手続き', '<p>アプリに戻ります。</p>'),
    );
  }
};
