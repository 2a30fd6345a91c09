/** The particulars of the shops' operator that some texts name. Each deployment sets its own. */
export const operator = {
  company: process.env.EXPO_PUBLIC_OPERATOR_COMPANY ?? '',
  postalCode: process.env.EXPO_PUBLIC_OPERATOR_POSTAL_CODE ?? '',
  address: process.env.EXPO_PUBLIC_OPERATOR_ADDRESS ?? '',
  representative: process.env.EXPO_PUBLIC_OPERATOR_REPRESENTATIVE ?? '',
  representativeKana: process.env.EXPO_PUBLIC_OPERATOR_REPRESENTATIVE_KANA ?? '',
  website: process.env.EXPO_PUBLIC_OPERATOR_WEBSITE ?? '',
  mailAddress: process.env.EXPO_PUBLIC_OPERATOR_MAIL_ADDRESS ?? '',
  phone: process.env.EXPO_PUBLIC_OPERATOR_PHONE ?? '',
  mailDomain: process.env.EXPO_PUBLIC_OPERATOR_MAIL_DOMAIN ?? '',
  noReplyAddress: process.env.EXPO_PUBLIC_OPERATOR_NO_REPLY_ADDRESS ?? '',
};
