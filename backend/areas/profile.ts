import type { FastifyInstance } from 'fastify';

import { acceptCode, sendMailCode, sendTextCode } from '../codes';
import { checkEmail, checkPassword, FieldChecks, isPhone } from '../fieldChecks';
import { Refusal } from '../refusal';
import type { Customer, World } from '../world';

type Fields = Record<string, any>;

const places = ['頭', '首', '肩', '背中', '腰', '腕', '足', '足裏'];

/** The account of a signed-in customer: contact, settings, withdrawal. */
export const register = (app: FastifyInstance, world: World): void => {
  const save = (customer: Customer, checks: FieldChecks, fields: Fields) => {
    if (checks.failed) throw new Refusal(checks.messages);
    const { password, ...record } = fields;
    if (password) customer.password = password;
    Object.assign(customer.record, record);
    return { status: 200 };
  };

  const keep = (fields: Fields, names: string[]) =>
    Object.fromEntries(names.filter((name) => name in fields).map((name) => [name, fields[name]]));

  app.post('/api/v2/accounts/update_accounts.json', (request) => {
    const customer = world.member(request);
    const fields = request.body as Fields;
    const checks = new FieldChecks(fields);
    const email = checks.text('email');
    const newEmail = email && email !== customer.record.email ? email : undefined;
    if (newEmail) checkEmail(checks, world, customer);
    if (checks.text('password') || checks.text('password_confirm')) checkPassword(checks);
    const zip = `${checks.text('zip_code1')}${checks.text('zip_code2')}`;
    checks.refuse('zip_code', '郵便番号を正しく入力してください。', !!zip && !/^\d{7}$/.test(zip));

    const phone = checks.text('phone_no');
    const others = world.customers.filter((one) => one !== customer);
    if ('phone_no' in fields) {
      checks.refuse('phone_no', '電話番号を正しく入力してください。', !isPhone(phone)).refuse(
        'phone_no',
        'この電話番号はすでに登録されています。',
        others.some((one) => one.record.phone_no === phone),
      );
    }
    const asksForCode = phone.length === 11 && phone !== customer.record.phone_no;
    const code = checks.text('activation_sms_key');
    if (asksForCode && code && !checks.failed) {
      const isWrong = !acceptCode(world, code, phone);
      checks.refuse('activation_sms_key', '認証コードが正しくありません。', isWrong);
    }
    if (asksForCode && !code && !checks.failed) {
      sendTextCode(world, phone);
      return { status: 200, Success: { is_verify_sms: true } };
    }

    const names = ['phone_no', 'birth_date', 'gender', 'anniversary', 'zip_code1', 'zip_code2'];
    const password = checks.text('password');
    save(customer, checks, { ...keep(fields, names), ...(password && { password }) });
    if (newEmail) {
      sendMailCode(world, newEmail, 'メールアドレス変更の認証コード');
      return { status: 200, Success: { data: { id: customer.id, new_email: newEmail } } };
    }
    return { status: 200, Success: { is_verify_sms: false } };
  });

  app.post('/api/v2/accounts/verify_key_change_email.json', (request) => {
    const { id, activation_key, email } = request.body as Fields;
    const customer = world.customerById(id);
    if (!customer || !acceptCode(world, activation_key, email)) {
      throw new Refusal({ Customer: { activation_key: '認証コードが正しくありません。' } });
    }
    customer.record.email = email;
    return { status: 200 };
  });

  app.put('/api/v2/customers.json', (request) => {
    const customer = world.member(request);
    const fields = ((request.body as Fields).Customer ?? {}) as Fields;
    const checks = new FieldChecks(fields);
    if ('email' in fields) checkEmail(checks, world, customer);
    if ('password' in fields) checkPassword(checks);
    if ('phone_no' in fields) {
      const wrong = !isPhone(checks.text('phone_no'));
      checks.refuse('phone_no', '電話番号を正しく入力してください。', wrong);
    }
    if ('city' in fields) checks.needs('city', '市区町村').needs('street', '番地');
    const names = ['email', 'password', 'phone_no', 'mailflg', 'push_noti'];
    return save(customer, checks, keep(fields, [...names, 'pref_id', 'city', 'street']));
  });

  app.put('/api/v2/pos_customers/updateposcustomer.json', (request) => {
    const fields = ((request.body as Fields).PosCustomer ?? {}) as Fields;
    const checks = new FieldChecks(fields);
    if ('name' in fields) {
      const wrong = !/^[ァ-ヶー　\s]+$/.test(checks.text('name'));
      checks.refuse('name', '全角カタカナで入力してください。', wrong);
    }
    return save(world.member(request), checks, keep(fields, ['name', 'gender', 'birth_date']));
  });

  const endMembership = (customer: Customer) => {
    customer.state = 'deleted';
    for (const [token, id] of world.sessions) {
      if (id === customer.id) world.sessions.delete(token);
    }
    return { status: 200 };
  };
  app.delete('/api/v2/customers.json', (request) => endMembership(world.member(request)));
  // The reasons for leaving end the membership.
  app.post('/api/v2/accounts/add_hearing.json', (request) => endMembership(world.member(request)));

  // Group 3 are places of the body, group 5 the ways of treating.
  const options = [
    ...places.map((setting_name, index) => ({
      id: String(11 + index),
      setting_name,
      setting_group_id: '3',
    })),
    { id: '32', setting_name: '会話', setting_group_id: '5' },
    { id: '33', setting_name: '触れてほしくない部位', setting_group_id: '5' },
  ];
  app.get('/api/v2/accounts/settings.json', () => options.map((one) => ({ Setting: one })));
  app.get('/api/v2/accounts/account_settings.json', (request) =>
    (world.who(request)?.settings ?? []).map((one) => {
      const option = options.find((other) => other.id === String(one.setting_id));
      return {
        SettingGroup: { id: option?.setting_group_id ?? '5' },
        AccountSetting: one,
        Setting: option ?? { id: one.setting_id },
      };
    }),
  );
  app.post('/api/v2/accounts/add_update_settings.json', (request) => {
    const customer = world.member(request);
    const { settings = [] } = (request.body as Fields).Setting ?? {};
    for (const { setting_id, setting_value } of settings as Customer['settings']) {
      const id = String(setting_id);
      customer.settings = customer.settings.filter((one) => String(one.setting_id) !== id);
      customer.settings.push({ setting_id: id, setting_value: String(setting_value) });
    }
    return { status: 200 };
  });
};
