import type { FastifyInstance } from 'fastify';

import { acceptCode, sendMailCode, sendTextCode } from '../codes';
import { newCustomer } from '../customers';
import { checkEmail, checkPassword, FieldChecks, isPhone, monthOf } from '../fieldChecks';
import { known } from '../query';
import { Refusal } from '../refusal';
import type { Customer, World } from '../world';

type Fields = Record<string, any>;

/** What the app sends for a number that was not given. */
const NO_PHONE = '00000000000';

/** Shop customers with a plastic card who don't use the app yet. */
const cardHolders = [
  {
    id: 50001,
    members_card_no: '2780055500001',
    phone_no: '08011112222',
    birth_date: '1979-08-01',
    name: 'イシダ ユウコ',
  },
  {
    id: 50002,
    members_card_no: '2780055500002',
    phone_no: '08033334444',
    birth_date: '1990-02-01',
    name: 'オカノ ダイスケ',
  },
];

const registeredCard = 'このカードはすでにアプリ会員に登録されています。';

/** New members, card holders who come to the app, and the codes that activate them. */
export const register = (app: FastifyInstance, world: World): void => {
  const pending = (id: unknown): Customer => {
    const customer = world.customerById(id);
    if (!customer) throw new Refusal({ Customer: { customer_id: ['登録情報が見つかりません。'] } });
    return customer;
  };

  const check = (customer: Fields, pos: Fields, isGuest = false) => {
    const login = new FieldChecks(customer);
    checkEmail(login, world);
    if (customer.password !== undefined) checkPassword(login);
    const person = new FieldChecks(pos);
    const phone = person.text('phone_no');
    const isPhoneGiven = isGuest || phone !== NO_PHONE;
    const zip = person.text('zip_code1') + person.text('zip_code2');
    // Guests come without a name.
    if (!isGuest) {
      person
        .needs('last_name_furigana', 'フリガナ（姓）')
        .needs('first_name_furigana', 'フリガナ（名）');
    }
    person
      .needs('birth_date', '生年月')
      .refuse('phone_no', '電話番号を正しく入力してください。', isPhoneGiven && !isPhone(phone))
      .refuse('zip_code', '郵便番号を正しく入力してください。', !/^(\d{7})?$/.test(zip));
    for (const name of ['last_name_furigana', 'first_name_furigana']) {
      const isKana = /^[ァ-ヶー・\s]*$/.test(person.text(name));
      person.refuse(name, '全角カタカナで入力してください。', !isKana);
    }
    const ownPhone = (one: { phone_no: string }) => isPhoneGiven && one.phone_no === phone;
    const member = world.customers.find(
      ({ record }) =>
        ownPhone(record) && monthOf(record.birth_date) === monthOf(person.text('birth_date')),
    );
    const holder = cardHolders.find(ownPhone);
    if (member) person.refuse('phone_no', 'この電話番号はすでに登録されています。');
    if (login.failed || person.failed || member || holder) {
      throw new Refusal({
        pos_customer_exist: member || holder ? 1 : 0,
        Customer: login.messages,
        PosCustomer: person.messages,
      });
    }
  };

  app.post('/api/v2/pos_customers/validate.json', (request) => {
    const { Customer = {}, PosCustomer = {}, is_register } = request.body as Fields;
    check(Customer, PosCustomer, is_register !== undefined);
    return { status: 200 };
  });

  const add = (fields: Fields): Customer => {
    const customer = newCustomer(70002 + world.customers.length, fields);
    world.customers.push(customer);
    sendMailCode(world, customer.record.email, '会員登録の認証コード');
    return customer;
  };

  app.post('/api/v2/pos_customers.json', (request) => {
    const { Customer = {}, PosCustomer = {} } = request.body as Fields;
    check(Customer, PosCustomer);
    const customer = add({ ...PosCustomer, ...Customer });
    return {
      status: 200,
      Customer: { id: customer.id },
      PosCustomer: { members_card_no: customer.record.members_card_no },
    };
  });

  app.get('/api/v2/customers/auth.json', (request) => {
    const { members_card_no: card, phone_no: phone } = request.query as Record<string, string>;
    const refuse = (fields: Fields): never => {
      throw new Refusal({ Customer: fields });
    };
    const member = world.customers.find((one) => one.record.members_card_no === card);
    if (member) refuse({ id: registeredCard });
    const holder = cardHolders.find((one) => one.members_card_no === card);
    if (!holder) return refuse({ members_card_no: ['会員番号が正しくありません。'] });
    if (holder.phone_no !== phone) refuse({ phone_no: ['電話番号が登録内容と一致しません。'] });
    return { status: 200, PosCustomer: { customer_id: holder.id, name: holder.name } };
  });

  app.post('/api/v2/customers.json', (request) => {
    const fields = (request.body as Fields).Customer ?? {};
    const checks = new FieldChecks(fields);
    checkEmail(checks, world);
    checkPassword(checks);
    if (checks.failed) throw new Refusal({ Customer: checks.messages });
    const holder = cardHolders.find(
      (one) =>
        one.members_card_no === String(fields.members_card_no) ||
        one.id === Number(fields.customer_id),
    );
    if (world.customers.some((one) => one.record.members_card_no === holder?.members_card_no)) {
      throw new Refusal({ Customer: { id: registeredCard } });
    }
    const [last, first] = (holder?.name ?? '').split(' ');
    const names = { last_name_furigana: last, first_name_furigana: first };
    return { status: 200, Customer: { id: add({ ...names, ...holder, ...fields }).id } };
  });

  const activate = (id: unknown, code: unknown, way: 'email' | 'phone_no') => {
    const customer = pending(id);
    if (!acceptCode(world, code, customer.record[way])) {
      throw new Refusal({ Customer: { customer_id: ['認証コードが正しくありません。'] } });
    }
    customer.state = 'active';
    return { status: 200 };
  };
  app.post('/api/v2/pos_customers/activate.json', (request) => {
    const { id, activation_key } = (request.body as Fields).Customer ?? {};
    return activate(id, activation_key, 'email');
  });
  app.post('/api/v2/customers/verify_phone_key.json', (request) => {
    const { id, activation_sms_key } = (request.body as Fields).Customer ?? {};
    return activate(id, activation_sms_key, 'phone_no');
  });

  app.post('/api/v2/customers/change_email.json', (request) => {
    const fields = (request.body as Fields).Customer ?? {};
    const customer = pending(fields.id);
    const checks = new FieldChecks(fields);
    checkEmail(checks, world, customer);
    if (checks.failed) throw new Refusal({ Customer: checks.messages });
    customer.record.email = checks.text('email');
    sendMailCode(world, customer.record.email, '会員登録の認証コード');
    return { status: 200 };
  });

  // The first call only asks whether the number will do.
  app.post('/api/v2/customers/issue_sms_code.json', (request) => {
    const { id, phone_no, validation_only } = (request.body as Fields).Customer ?? {};
    const customer = pending(id);
    if (!/^0[789]0\d{8}$/.test(String(phone_no))) {
      throw new Refusal({ Customer: { phone_no: '携帯電話番号を入力してください。' } });
    }
    if (!validation_only) {
      customer.record.phone_no = phone_no;
      sendTextCode(world, phone_no);
    }
    return { status: 200 };
  });

  // Guests who book without an account prove their address or number.
  app.post('/api/v2/customers/send_veryfication_code', (request) => {
    const { send_by, email, phone_no } = request.body as Fields;
    if (send_by === 'SMS') {
      if (!isPhone(String(phone_no))) throw new Refusal('電話番号を正しく入力してください。');
      sendTextCode(world, phone_no);
    } else {
      sendMailCode(world, known(email, 'メールアドレスを入力してください。'));
    }
    return { status: 200 };
  });
  app.post('/api/v2/customers/validation_code', (request) => {
    const { validation_code, email, phone_no } = request.body as Fields;
    return {
      status: 200,
      data: acceptCode(world, validation_code, email, phone_no)
        ? { status_code: 200 }
        : { status_code: 400, message: '認証コードが正しくありません。' },
    };
  });
};
