import { sameId } from '@/data/util/compare';
import { t } from '@/resources/translator';
import type { SettingChange } from '@/types/customer';
import type { AccountSettingEntry } from '@/types/state';

/** The account settings that go along with the two switches, in the order in which they are sent. */
const mails = [
  ['23', t('MyPageSettingEmail.reminder_before_booking')],
  ['24', t('MyPageSettingEmail.update_by_email')],
  ['20', t('MyPageSettingEmail.member_only_coupon_information')],
  ['21', t('MyPageSettingEmail.information_on_new_stores')],
  ['35', t('MyPageSettingEmail.point_expiry')],
] as const;

const isOff = (value: unknown) => sameId(String(value ?? ''), '0');

/** As the server has them; one it doesn't know is on. */
export const mailSettingsOf = (settings: readonly AccountSettingEntry[]): SettingChange[] =>
  mails.map(([setting_id, text_value]) => {
    const entry = settings.find(({ AccountSetting }) =>
      sameId(AccountSetting?.setting_id, setting_id),
    );
    return {
      setting_id,
      setting_value: isOff(entry?.AccountSetting?.setting_value) ? '0' : '1',
      text_value,
    };
  });

export const isOn = (flag: unknown) => !isOff(flag);
