import type { FastifyInstance } from 'fastify';

import { sendMailCode } from '../codes';
import { Refusal } from '../refusal';
import type { World } from '../world';

export const register = (app: FastifyInstance, world: World): void => {
  app.post('/api/v2/customers/login.json', (request) => {
    const { email = '', password = '' } =
      (request.body as { Customer?: Record<string, string> }).Customer ?? {};
    const refuse = (detail: Record<string, string[]>, error?: Record<string, unknown>): never => {
      throw new Refusal(detail, { status: 401, error });
    };
    if (!email) refuse({ email: ['メールアドレスを入力してください。'] });
    if (!password) refuse({ password: ['パスワードを入力してください。'] });
    const customer = world.customers.find(
      (one) => one.record.email.toLowerCase() === email.toLowerCase() && one.state !== 'deleted',
    );
    if (customer?.password !== password) {
      refuse({ err: ['メールアドレスまたはパスワードが正しくありません。'] });
    }
    const { record, state } = customer!;
    if (state === 'blacklisted') {
      refuse({ err: ['ログインできません。'] }, { isBlacklisted: true });
    }
    if (state === 'new address') {
      sendMailCode(world, record.email);
      refuse(
        { err: ['メールアドレスの認証が必要です。'] },
        { members_card_no: record.members_card_no },
      );
    }
    if (state === 'not activated') {
      sendMailCode(world, record.email);
      refuse(
        { err: ['会員登録が完了していません。'] },
        {
          activation_detail: {
            Customer: { id: customer!.id },
            PosCustomer: { members_card_no: record.members_card_no },
          },
        },
      );
    }
    return { AuthCustomer: { customer_id: String(customer!.id), ...world.signIn(customer!) } };
  });

  app.get('/api/v2/accounts/account_get_info.json', (request) => {
    const customer = world.who(request);
    if (!customer) return {};
    return {
      Customer: world.accountOf(customer),
      account_setting: customer.settings.map((one) => ({ AccountSetting: one })),
    };
  });

  app.get('/api/v2/customers/check_customer_deleted', (request) => {
    const { dtb_customer_id: id } = request.query as Record<string, string>;
    if (id && world.customerById(id)?.state === 'deleted') {
      throw new Refusal('このアカウントは退会済みです。');
    }
    return { status: 200 };
  });

  app.post('/api/v2/fcm_customers.json', (request) => {
    const device = (request.body as { Customer?: { device_id?: string } }).Customer?.device_id;
    const customer = world.who(request);
    if (device && customer && !customer.devices.includes(device)) customer.devices.push(device);
    return { status: 200 };
  });

  app.post('/api/v2/customers/remove_device_id.json', (request) => {
    const device = (request.body as { Customer?: { device_id?: string } }).Customer?.device_id;
    for (const one of world.customers) one.devices = one.devices.filter((id) => id !== device);
    return { status: 200 };
  });
};
