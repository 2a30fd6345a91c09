import { t } from '../translator';

export const CHANGE_USER_INFO_TYPE = {
  CHANGE_ADDRESS: 'change_address',
  CHANGE_EMAIL: 'change_mail',
  CHANGE_NAME: 'change_name',
  CHANGE_GENDER: 'change_gender',
  CHANGE_DOB: 'change_birth_date',
  CHANGE_TEL: 'change_tel',
  CHANGE_MAILFLG: 'change_mailflg',
} as const;

/** Ids of account settings: how much to talk, and where not to touch. */
export const ACCOUNT_SETTING = { VOICE: 32, TOUCH: 33 } as const;

/** Values, groups and ids of account settings as the backend lists them. */
export const SettingOnOfMypage = {
  ON: '1',
  OF: '0',
  GRROUP_ONE: '1',
  GRROUP_THREE: '3',
  GRROUP_FIVE: '5',
  ID_THIRTY_TWO: '32',
} as const;

export interface VoiceChoice {
  id: number;
  namePayment: string;
  status: number;
  selected: boolean;
}

export const listStatusVoice: readonly VoiceChoice[] = [
  { id: 0, namePayment: t('MyPageAccountInfo.doesNotMatter'), status: 1, selected: true },
  { id: 1, namePayment: t('MyPageAccountInfo.least'), status: 1, selected: false },
  { id: 2, namePayment: t('MyPageAccountInfo.most'), status: 1, selected: false },
];

/** 2: the request comes from the app. */
export const RESET_PASSWORD_TYPE = { reset_password_device: 2 } as const;
