import type { Customer, World } from './world';

type Messages = Record<string, string[]>;
type Fields = Record<string, unknown>;

const text = (value: unknown) => String(value ?? '').trim();

/** Messages by field; empty when all is well. */
export class FieldChecks {
  readonly messages: Messages = {};

  constructor(private readonly fields: Fields) {}

  text(name: string): string {
    return text(this.fields[name]);
  }

  refuse(name: string, message: string, when = true): this {
    if (when) (this.messages[name] ??= []).push(message);
    return this;
  }

  needs(name: string, label: string): this {
    return this.refuse(name, `${label}を入力してください。`, !this.text(name));
  }

  get failed(): boolean {
    return Object.keys(this.messages).length > 0;
  }
}

export const customerByEmail = (world: World, email: unknown): Customer | undefined =>
  world.customers.find(
    (one) =>
      one.state !== 'deleted' && one.record.email.toLowerCase() === text(email).toLowerCase(),
  );

export const checkEmail = (checks: FieldChecks, world: World, own?: Customer): void => {
  const email = checks.text('email');
  const other = customerByEmail(world, email);
  if (!email) checks.needs('email', 'メールアドレス');
  else {
    checks
      .refuse(
        'email',
        'メールアドレスの形式が正しくありません。',
        !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email),
      )
      .refuse('email', 'このメールアドレスはすでに登録されています。', !!other && other !== own);
  }
};

export const checkPassword = (checks: FieldChecks): void => {
  const password = checks.text('password');
  checks
    .refuse(
      'password',
      'パスワードは半角英数字8~32文字で入力してください。',
      !/^[\x21-\x7e]{8,32}$/.test(password),
    )
    .refuse(
      'password_confirm',
      'パスワードが一致しません。',
      password !== checks.text('password_confirm'),
    );
};

export const isPhone = (phone: string): boolean => /^0\d{9,10}$/.test(phone);

/** The app writes "1985-4-1" in one place and "1985-04-01" in another. */
export const monthOf = (date: string): string => {
  const [year, month = ''] = date.split('-');
  return `${year}-${month.padStart(2, '0')}`;
};
