import { getState } from '@/data/access';
import { RESET_PASSWORD_TYPE } from '@/resources/constants/account';
import type { Id, Payload } from '@/types/base';
import type {
  AccountAnswer,
  CustomerAnswer,
  GuestContact,
  LoginAnswer,
  ProfileAnswer,
  SettingChange,
  SettingOption,
} from '@/types/customer';
import type { AccountSettingEntry } from '@/types/state';

import { query } from './query';
import { get, post, put, request } from './request';
import { customerId, hostFor, withCustomer } from './signedIn';

type Token = string | null;

export const login = (customer: { email: string; password: string }) =>
  post<LoginAnswer>('/api/v2/customers/login.json', { Customer: customer });

/** Right after a login the token is not yet stored and comes as an argument. */
export const getUserInformation = (customer: Id, token?: Token, level?: Id) =>
  get<AccountAnswer>(query('/api/v2/accounts/account_get_info.json', [['customer_id', customer]]), {
    token,
    baseURL: hostFor(level),
  });

/** Has push messages sent to this phone, once it has a push token. */
export async function registerDeviceID(customer: Id, token?: Token) {
  const { tokenFCM } = getState().search;
  if (tokenFCM === '') return undefined;
  const body = { Customer: { customer_id: customer, device_id: tokenFCM } };
  return post('/api/v2/fcm_customers.json', body, { token });
}

/** Ends push messages for a customer who has signed out: the token comes as an argument. */
export const deleteDeviceId = (customer: Id, device: string, token: Token) =>
  post(
    '/api/v2/customers/remove_device_id.json',
    { Customer: { customer_id: customer, device_id: device } },
    { token },
  );

export const getAccountSetting = (customer: Id) =>
  get<AccountSettingEntry[]>(
    query('/api/v2/accounts/account_settings.json', [['customer_id', customer]]),
  );

export const getSettingOption = () => get<SettingOption[]>('/api/v2/accounts/settings.json');

export const AddUpdateSettings = (settings: SettingChange[]) =>
  post('/api/v2/accounts/add_update_settings.json', withCustomer('Setting', { settings }));

const updateAccounts = (fields: object) =>
  post<ProfileAnswer>('/api/v2/accounts/update_accounts.json', {
    customer_id: customerId(),
    ...fields,
  });

export const UpdateAccount = (birthDate: string, anniversary: string) =>
  updateAccounts({ anniversary, birth_date: birthDate });

export const updateProfile = (fields: object) => updateAccounts({ ...fields, is_new_app: 1 });

/** Fails when the account no longer exists. */
export const checkCustomerDeleted = () =>
  get(query('api/v2/customers/check_customer_deleted', [['dtb_customer_id', customerId()]]), {
    mayBeEmpty: true,
  });

/** `page` says which screen of the web site the change would come from. */
export interface CustomerChange {
  page: string;
  [field: string]: unknown;
}

const updateCustomer = (fields: CustomerChange) =>
  put('/api/v2/customers.json', withCustomer('Customer', fields));

export const updateInfoUser = (fields: CustomerChange) =>
  updateCustomer({ ...fields, is_new_app: 1 });

export const updateAddressUser = updateCustomer;

export const updateUserSetting = updateCustomer;

export const updatePosCustomer = (fields: CustomerChange) =>
  put('/api/v2/pos_customers/updateposcustomer.json', withCustomer('PosCustomer', fields));

/** Why a customer leaves. */
export const updateHearingReasonsUser = (reasons: object) =>
  post('/api/v2/accounts/add_hearing.json', withCustomer('Hearing', reasons));

export const deleteUserAccount = () =>
  request.call({
    url: query('/api/v2/customers.json', [['customer_id', customerId()]]),
    method: 'DELETE',
    data: withCustomer('Customer'),
  });

const validate = (Customer: object, PosCustomer: object, options: object) =>
  post('/api/v2/pos_customers/validate.json', { Customer, PosCustomer, ...options });

/** Checks the form of a new member; creates nothing. */
export const registry = (customer: object, posCustomer: object) =>
  validate(customer, posCustomer, { is_new_app: 1 });

/** Checks the short form of a guest. */
export const registryRequest = (customer: object, posCustomer: object) =>
  validate(customer, posCustomer, { is_register: 0 });

export const PosCustomerAPI = (Customer: object, PosCustomer: object, Survey: unknown) =>
  post<CustomerAnswer>('/api/v2/pos_customers.json', { Customer, PosCustomer, Survey });

export const ActiviteCode = (customer: { activation_key: string; id: Id }) =>
  post('/api/v2/pos_customers/activate.json', { Customer: customer });

/** With `validationOnly` no message is sent. */
export const IssueSMSCode = (
  { phone_no, id }: { phone_no: string; id: Id },
  validationOnly: boolean,
) =>
  post('/api/v2/customers/issue_sms_code.json', {
    Customer: { phone_no, validation_only: validationOnly, id },
  });

export const VerityPhoneKey = ({ id, activation_key }: { id: Id; activation_key: string }) =>
  post('/api/v2/customers/verify_phone_key.json', {
    Customer: { id, activation_sms_key: activation_key },
  });

/** Makes an app member of someone who has a member card. */
export const CustomerMemberCard = (customer: object) =>
  post<CustomerAnswer>('/api/v2/customers.json', { Customer: customer, is_new_api: 1 });

export const retrieve_email = (cardNo: string, phoneNo: string) =>
  get<CustomerAnswer>(
    query('/api/v2/customers/auth.json', [
      ['members_card_no', cardNo],
      ['phone_no', phoneNo],
    ]),
  );

export const forgotPassword = ({ email }: { email: string }) =>
  post('/api/v2/customers/reissue_password.json', {
    Customer: { email, reset_password_device: RESET_PASSWORD_TYPE.reset_password_device },
  });

export const authenCode = (customer: { email: string; reset_password_key: string }) =>
  post<CustomerAnswer>('/api/v2/customers/code_auth.json', { Customer: customer });

export interface NewPassword {
  customer_id: Id;
  password: string;
  password_confirm: string;
  /** From the code that was checked before. */
  token: Token;
}

export const NewPassRegis = ({ token, ...customer }: NewPassword) =>
  put('/api/v2/customers/new_passwd.json', { Customer: customer }, { token });

/** Finds a member by phone number and month of birth. */
export const ChangeEmail = ({
  birth_date,
  name,
  phone_no,
}: {
  birth_date: string;
  name?: string;
  phone_no: string;
}) =>
  post<CustomerAnswer>('/api/v2/customers/change_email_by_sms_auth.json', {
    PosCustomer: { birth_date, name, phone_no },
  });

export const ChangeEmailSendSMS = ({
  dtb_customer_id,
  phone_no,
}: {
  dtb_customer_id: Id;
  phone_no: string;
}) =>
  post<CustomerAnswer>('/api/v2/customers/change_email_send_sms.json', {
    Customer: { dtb_customer_id, is_send_sms: 1, phone_no },
  });

export const VerifySMSChangeEmail = ({
  id,
  activation_sms_key,
  dtb_customer_id,
}: {
  id: Id;
  activation_sms_key: string;
  dtb_customer_id: Id;
}) =>
  post<CustomerAnswer>('/api/v2/customers/verify_sms_key_change_email.json', {
    Customer: { id, activation_sms_key, dtb_customer_id },
  });

export const ChangeEmailRegis = (customer: { email: string; id: Id }) =>
  post('/api/v2/customers/change_email.json', { Customer: customer });

export const SendEmailToChangeEmail = (
  { id, email, dtb_customer_id }: { id: Id; email: string; dtb_customer_id: Id },
  token?: Token,
) =>
  post(
    '/api/v2/customers/send_mail_to_change_mail.json',
    { Customer: { id, email, dtb_customer_id } },
    { token },
  );

export interface EmailKey {
  id: Id;
  activation_key: string;
  email: string;
  is_new_change_mail: 1;
}

export const verifyChangeEmailAddressKey = (body: EmailKey) =>
  post<CustomerAnswer>('api/v2/accounts/verify_key_change_email.json', body);

export const verifyNewEmailAddressKey = (body: {
  Customer: { activation_key: string; email: string };
}) => post<CustomerAnswer>('api/v2/customers/verify_key_after_login.json', body);

export const sendVerifyAuthWithCode = (
  body: Partial<GuestContact> & { send_by: 'email' | 'SMS' },
) => post('/api/v2/customers/send_veryfication_code', body);

/** A status code of 200 inside means that the code was right. */
export const verifyAuthWithCode = (body: Partial<GuestContact> & { validation_code: string }) =>
  post<Payload<{ status_code?: Id; message?: string }>>('/api/v2/customers/validation_code', body);
