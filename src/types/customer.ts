import type { Flag, Id } from './base';
import type { AccountSettingEntry, UserInfo } from './state';

export interface LoginAnswer {
  AuthCustomer?: Pick<UserInfo, 'customer_id' | 'access_token' | 'refresh_token'>;
}

export interface AccountAnswer {
  Customer?: UserInfo;
  account_setting?: AccountSettingEntry[];
}

/** Steps of registration, new password and new e-mail address hand these on. */
export interface CustomerAnswer {
  Customer?: {
    id?: Id;
    customer_id?: Id;
    dtb_customer_id?: Id;
    email?: string;
    /** Stands for the customer until the step is done. */
    token?: string;
  };
  PosCustomer?: { customer_id?: Id; name?: string; members_card_no?: string };
}

export interface ProfileAnswer {
  /** False when a changed number needs no code. */
  Success?: {
    is_verify_sms?: Flag;
    /** A changed address waits for its code. */
    data?: { id?: Id; new_email?: string };
  };
}

export interface SettingOption {
  Setting: { id: Id; setting_name?: string; setting_group_id?: Id };
}

export interface SettingChange {
  setting_id: Id;
  setting_value: Id;
  text_value?: string;
}

/** Whether the customer has accepted the current terms. */
export interface CustomerConfirm {
  customer?: { id?: Id; is_confirm?: Flag };
}

/** Whom a one-time code is for. */
export interface GuestContact {
  email: string;
  phone_no: string;
  customer_name: string;
  birth_date: string;
}
