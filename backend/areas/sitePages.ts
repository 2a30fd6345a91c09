import type { FastifyInstance } from 'fastify';

import { policyHtml, termsHtml } from '../data/legal';
import { escape, page } from '../html';
import { partyOf, startOf } from '../reservations';
import { toTime } from '../time';
import type { World } from '../world';

const section = (html: string) => `<section>${html}</section>`;

const questions: [string, string][] = [
  [
    '予約の変更やキャンセルはできますか？',
    '開始時刻の前まで、アプリの「履歴」から変更とキャンセルができます。',
  ],
  [
    '遅れそうなときは？',
    '店舗へお電話ください。前後のご予約により、施術時間が短くなることがあります。',
  ],
  [
    '着替えはありますか？',
    'ゆったりとした着替えをご用意しています。そのままの服装でも施術できます。',
  ],
  ['支払い方法は？', '現金、クレジットカード、PayPay、チャージポイントがご利用いただけます。'],
  [
    'メールが届きません。',
    '迷惑メールの設定をご確認ください。「velmora.example」からのメールを受信できるようにしてください。',
  ],
];

/** The pages of the chain's web site that the app opens. */
export const register = (app: FastifyInstance, world: World): void => {
  const pages: Record<string, [title: string, html: string]> = {
    '/usr/terms': ['ご利用規約', section(termsHtml)],
    '/company/policy': ['プライバシーポリシー', section(policyHtml)],
    '/company': [
      '運営会社',
      section(
        '<dl><dt>会社名</dt><dd>株式会社べるもら</dd><dt>事業内容</dt><dd>リラクゼーション店舗の運営</dd><dt>店舗数</dt><dd>' +
          `${world.shops.length}店舗</dd></dl>`,
      ),
    ],
    '/usr/qa': [
      'よくあるご質問',
      questions.map(([ask, answer]) => section(`<h2>${ask}</h2><p>${answer}</p>`)).join(''),
    ],
    '/usr/mailfaq': [
      'メールが届かない場合',
      section(
        '<p>認証コードのメールは「no-reply@velmora.example」から届きます。</p><p>届かない場合は、迷惑メールのフォルダと、携帯電話会社の受信設定をご確認ください。</p>',
      ),
    ],
    '/usr/membersclub': [
      '会員ランクのご案内',
      section(
        '<p>1年間の施術時間が1,200分を超えると、翌年はロイヤル会員になります。</p><p>ロイヤル会員の方は、もみほぐし60分以上がいつでも300円引きです。</p>',
      ),
    ],
    '/usr/velmoragift': [
      'ギフトカードのご案内',
      section(
        '<p>ギフトカードは、メッセージを添えてスマートフォンで贈れます。全店でご利用いただけます。</p>',
      ),
    ],
    '/usr/about_point': [
      'ポイントのご案内',
      section(
        '<p>チャージポイントは1ポイント1円でお支払いに使えます。10,000円以上のチャージで5%のボーナスポイントがつきます。</p>',
      ),
    ],
    '/usr/customers/confirm_change_point': [
      'ポイント変更のご確認',
      section(
        '<p>ポイントの有効期限が変わりました。内容をご確認ください。</p><a class="button" href="/usr/back_to_app">アプリに戻る</a>',
      ),
    ],
  };
  for (const [path, [title, html]] of Object.entries(pages)) {
    app.get(path, (_, reply) => reply.type('text/html; charset=utf-8').send(page(title, html)));
  }

  for (const path of ['/usr/inquiry/index', '/usr/inquiry']) {
    app.get(path, (_, reply) =>
      reply
        .type('text/html; charset=utf-8')
        .send(
          page(
            'お問い合わせ',
            section(
              '<form method="get" action="/usr/inquiry/sent"><p><label>お名前<input name="name"></label></p><p><label>メールアドレス<input name="email" type="email"></label></p><p><label>内容<textarea name="text" rows="6"></textarea></label></p><button>送信する</button></form>',
            ),
          ),
        ),
    );
  }
  app.get('/usr/inquiry/sent', (_, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(page('お問い合わせ', section('<p>送信しました。ありがとうございます。</p>'))),
  );

  app.get<{ Params: { no: string } }>('/usr/shop/detail/:no', (request, reply) => {
    const shop = world.shopByNo(request.params.no);
    reply.type('text/html; charset=utf-8');
    if (!shop) return reply.code(404).send(page('店舗が見つかりません', ''));
    return page(
      shop.name,
      `<p><img src="/images/shop/${shop.no}/a.jpg" alt="" style="width:100%;border-radius:12px"></p>` +
        section(
          `<dl><dt>住所</dt><dd>${escape(shop.address)}</dd><dt>アクセス</dt><dd>${escape(shop.access)}</dd>` +
            `<dt>営業時間</dt><dd>${toTime(shop.open)}～${toTime(shop.close)}</dd><dt>電話</dt><dd>${shop.phone}</dd></dl>`,
        ),
    );
  });

  app.get<{ Params: { number: string } }>('/usr/barcode/show/:number', (request, reply) => {
    const bars = [...request.params.number]
      .map((digit, i) => `<rect x="${i * 20}" width="${3 + (Number(digit) % 5) * 2}" height="90"/>`)
      .join('');
    return reply
      .type('text/html; charset=utf-8')
      .send(
        page(
          'ギフトカード',
          section(
            `<p>お会計のときに、この画面をお見せください。</p><svg viewBox="0 0 260 90" style="width:100%;background:#fff;padding:12px">${bars}</svg><p style="text-align:center">${escape(request.params.number)}</p>`,
          ),
        ),
      );
  });

  // These end by going to an address with "/disconnect", at which the app closes them.
  const ending = (title: string, text: string, href = '/usr/disconnect') =>
    page(title, section(`<p>${text}</p><a class="button" href="${escape(href)}">完了する</a>`));
  app.get('/usr/disconnect', (_, reply) =>
    reply.type('text/html; charset=utf-8').send(page('完了しました', '')),
  );
  app.get('/checkin', (request, reply) => {
    const { shop_id, members_card_no } = request.query as Record<string, string>;
    const text = `${escape(world.shopById(shop_id)?.name ?? '店舗')}の受付にチェックインします。`;
    const done = `/checkin/done?${new URLSearchParams({ shop_id, members_card_no })}`;
    return reply.type('text/html; charset=utf-8').send(ending('チェックイン', text, done));
  });
  app.get('/checkin/done', (request, reply) => {
    const { shop_id, members_card_no } = request.query as Record<string, string>;
    const customer = world.customers.find((one) => one.record.members_card_no === members_card_no);
    const next = world.bookings
      .filter((one) => customer && one.customerId === customer.id && String(one.shopId) === shop_id)
      .filter((one) => one.status === 'RESERVED' && !one.payment && !world.isOver(one))
      .sort((a, b) => startOf(a).localeCompare(startOf(b)))[0];
    for (const one of next ? partyOf(world, next) : []) one.isCheckedIn = true;
    return reply.redirect('/usr/disconnect');
  });
  app.get('/usr/reservations/login_from_app', (request, reply) => {
    const shop = world.shopByNo((request.query as Record<string, string>).from_shop);
    return reply
      .type('text/html; charset=utf-8')
      .send(ending('ウェブ予約', `${escape(shop?.name ?? '店舗')}のご予約を受け付けます。`));
  });
  app.get('/usr/shop/search_from_app', (_, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(
        page(
          '店舗を探す',
          section(
            world.shops
              .map(
                (shop) => `<p><a href="/usr/shop/detail/${shop.no}">${escape(shop.name)}</a></p>`,
              )
              .join(''),
          ),
        ),
      ),
  );
  app.get('/usr/reservations/authenticate', (request, reply) => {
    const { reserve_id } = request.query as Record<string, string>;
    const next = `/usr/reservations/complete?reserve_id=${encodeURIComponent(reserve_id)}`;
    return reply
      .type('text/html; charset=utf-8')
      .send(
        page(
          'ご予約の確認',
          section(
            `<p>予約時の電話番号を入力してください。</p><p><input inputmode="numeric" aria-label="電話番号"></p><a class="button" href="${next}">確認する</a>`,
          ),
        ),
      );
  });
  app.get('/launch_app', (_, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(page('アプリで開く', section('<p>このページは会員アプリで開きます。</p>'))),
  );

  // Reports of bookings that came from the map service.
  app.post('/conversion', () => ({}));

  app.get('/api/v2/terms.json', () => ({ Term: { content: termsHtml } }));
  app.get('/api/v2/terms/policies.json', () => ({ Term: { content: policyHtml } }));
  app.get('/api/v2/terms/terms_and_policies', () => ({ terms_of_services: termsHtml }));
};
