import { Environment } from '../environment';

const noReplyAddress = Environment.NO_REPLY_ADDRESS;

/** The particulars of the company behind the shops that some texts name. */
export const operator = {
  company: process.env.EXPO_PUBLIC_COMPANY_NAME || '株式会社くもせ',
  postalCode: process.env.EXPO_PUBLIC_COMPANY_POSTAL_CODE || '000-0000',
  address: process.env.EXPO_PUBLIC_COMPANY_ADDRESS || '東京都見本区見本町0-0-0',
  representative: process.env.EXPO_PUBLIC_COMPANY_REPRESENTATIVE || '見本 太郎',
  representativeKana: process.env.EXPO_PUBLIC_COMPANY_REPRESENTATIVE_KANA || 'ミホン タロウ',
  website: process.env.EXPO_PUBLIC_COMPANY_WEBSITE || 'https://velmora.example/',
  mailAddress: process.env.EXPO_PUBLIC_COMPANY_MAIL_ADDRESS || 'info@velmora.example',
  phone: process.env.EXPO_PUBLIC_COMPANY_PHONE || Environment.SUPPORT_PHONE_TEXT,
  noReplyAddress,
  mailDomain: noReplyAddress.slice(noReplyAddress.indexOf('@') + 1),
};
