import type { FastifyInstance, FastifyRequest } from 'fastify';

import { acceptCode, sendMailCode, sendTextCode } from '../codes';
import { checkEmail, checkPassword, customerByEmail, FieldChecks, monthOf } from '../fieldChecks';
import { page } from '../html';
import { known } from '../query';
import { Refusal } from '../refusal';
import { hostOf } from '../shopCards';
import { type Customer, tokenOf, type World } from '../world';

type Fields = Record<string, any>;

const fieldsOf = (request: FastifyRequest, group = 'Customer'): Fields =>
  (request.body as Fields)?.[group] ?? {};

/** A forgotten password, and a forgotten or changed e-mail address. */
export const register = (app: FastifyInstance, world: World): void => {
  const stepToken = (customer: Customer): string => {
    const token = `step-${world.nextId()}`;
    world.stepTokens.set(token, customer.id);
    return token;
  };
  const ofStep = (request: FastifyRequest): Customer =>
    known(
      world.customerById(world.stepTokens.get(tokenOf(request))) ?? world.who(request),
      '手続きの有効期限が切れました。はじめからやり直してください。',
    );

  app.post('/api/v2/customers/reissue_password.json', (request) => {
    const { email } = fieldsOf(request);
    if (!customerByEmail(world, email)) {
      throw new Refusal({ Customer: { email: ['このメールアドレスは登録されていません。'] } });
    }
    sendMailCode(world, email, 'パスワード再設定の認証コード');
    return { status: 200 };
  });
  app.post('/api/v2/customers/code_auth.json', (request) => {
    const { email, reset_password_key } = fieldsOf(request);
    const customer = customerByEmail(world, email);
    if (!customer || !acceptCode(world, reset_password_key, email)) {
      const text = '認証コードが正しくありません。';
      throw new Refusal({ Customer: { reset_password_key: [text] } });
    }
    return { status: 200, Customer: { customer_id: customer.id, token: stepToken(customer) } };
  });
  app.put('/api/v2/customers/new_passwd.json', (request) => {
    const customer = ofStep(request);
    const checks = new FieldChecks(fieldsOf(request));
    checkPassword(checks);
    if (checks.failed) throw new Refusal({ Customer: checks.messages });
    customer.password = checks.text('password');
    return { status: 200 };
  });

  // Only year and month of the birth date count.
  app.post('/api/v2/customers/change_email_by_sms_auth.json', (request) => {
    const { phone_no, birth_date } = fieldsOf(request, 'PosCustomer');
    const customer = world.customers.find(
      ({ record, state }) =>
        state !== 'deleted' &&
        record.phone_no === String(phone_no) &&
        monthOf(record.birth_date) === monthOf(String(birth_date)),
    );
    if (customer?.state === 'blacklisted') {
      throw new Refusal({ black_list_phone_no: 'この電話番号はご利用いただけません。' });
    }
    if (!customer) throw new Refusal({ phone_no: ['会員データが存在しません'] });
    return { status: 200, Customer: { dtb_customer_id: customer.id } };
  });
  app.post('/api/v2/customers/change_email_send_sms.json', (request) => {
    const { dtb_customer_id, phone_no } = fieldsOf(request);
    const customer = known(world.customerById(dtb_customer_id), '会員データが存在しません');
    if (!/^0[789]0/.test(String(phone_no))) throw new Refusal('SMSを送信できない電話番号です。');
    sendTextCode(world, phone_no);
    return { status: 200, Customer: { id: world.nextId(), dtb_customer_id: customer.id } };
  });
  app.post('/api/v2/customers/verify_sms_key_change_email.json', (request) => {
    const { id, dtb_customer_id, activation_sms_key } = fieldsOf(request);
    const customer = known(world.customerById(dtb_customer_id), '会員データが存在しません');
    if (!acceptCode(world, activation_sms_key, customer.record.phone_no)) {
      throw new Refusal({ activation_sms_key: ['認証コードが正しくありません。'] });
    }
    const { email } = customer.record;
    const token = stepToken(customer);
    return { status: 200, Customer: { id, dtb_customer_id: customer.id, email, token } };
  });
  // The new address counts once the link in its mail has been opened.
  const links = new Map<string, { customer: Customer; email: string }>();
  app.post('/api/v2/customers/send_mail_to_change_mail.json', (request) => {
    const customer = ofStep(request);
    const checks = new FieldChecks(fieldsOf(request));
    checkEmail(checks, world, customer);
    if (checks.text('email').endsWith('@blocked.example')) {
      const text = 'このメールアドレスはご利用いただけません。';
      throw new Refusal({ Customer: { blacklist_customer: text } });
    }
    if (checks.failed) throw new Refusal({ Customer: checks.messages });
    const email = checks.text('email');
    const key = String(world.nextId());
    links.set(key, { customer, email });
    const text = `${hostOf(request)}/usr/customers/change_mail/${key} を開くと、変更が完了します。`;
    world.mails.push({ to: email, title: 'メールアドレスの変更', text, at: world.stampNow() });
    return { status: 200 };
  });
  app.get<{ Params: { key: string } }>('/usr/customers/change_mail/:key', (request, reply) => {
    const link = links.get(request.params.key);
    if (link) link.customer.record.email = link.email;
    const text = link ? 'メールアドレスを変更しました。' : 'このリンクは使えません。';
    return reply
      .type('text/html; charset=utf-8')
      .send(page('メールアドレスの変更', `<section><p>${text}</p></section>`));
  });

  app.post('/api/v2/customers/verify_key_after_login.json', (request) => {
    const { activation_key, email } = fieldsOf(request);
    const customer = customerByEmail(world, email);
    if (!customer || !acceptCode(world, activation_key, email)) {
      throw new Refusal({ Customer: { activation_key: '認証コードが正しくありません。' } });
    }
    customer.state = 'active';
    return { status: 200 };
  });
};
