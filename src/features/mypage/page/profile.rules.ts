import dayjs from 'dayjs';

import { isTrue, sameId } from '@/data/util/compare';
import { SettingOnOfMypage } from '@/resources/constants/account';
import { t } from '@/resources/translator';
import type { AccountSettingEntry, UserInfo } from '@/types/state';

const dateText = (date: unknown, form: string) => {
  const read = typeof date === 'string' && date ? dayjs(date) : undefined;
  return read?.isValid() ? read.format(form) : '';
};

export const registrationText = (created?: string) => {
  const date = dateText(created, 'YYYY年M月D日');
  return date && t('Kit.joined', { value: date });
};

export const validityText = ({ valid_from, valid_until }: UserInfo) =>
  [valid_from, valid_until].map((date) => dateText(date, 'YYYY/M/D')).join('-');

export const todayText = (today: Date) =>
  t('MyPage.asOf', { date: dayjs(today).format('YYYY年M月D日') });

/** Half a calendar year, in which the minutes are counted. */
export const judgingPeriod = (today: Date) =>
  `${today.getFullYear()}${today.getMonth() < 6 ? '年1月1日～6月30日' : '年7月1日～12月31日'}`;

/** How far a customer is on the way to the royal membership. */
export function loyalProgress(customer: UserInfo) {
  const minutes = Number(customer.current_treatment_minutes) || 0;
  const needed = Number(customer.minutes_loyal) || 0;
  const isReached = minutes >= needed;
  return {
    minutes,
    needed,
    missing: Math.max(0, needed - minutes),
    isReached,
    part: isReached ? 1 : minutes / needed,
    isGolden: isReached || isTrue(customer.loyal_member),
  };
}

/** What the customer has said about talking during the treatment. */
export function voiceText(settings: readonly AccountSettingEntry[]): string {
  const entry = settings.find(
    ({ AccountSetting, SettingGroup }) =>
      sameId(AccountSetting?.setting_id, SettingOnOfMypage.ID_THIRTY_TWO) &&
      // The customer's own record and what was just saved name no groups.
      (!SettingGroup || sameId(SettingGroup.id, SettingOnOfMypage.GRROUP_FIVE)),
  );
  const value = String(entry?.AccountSetting?.setting_value ?? '');
  if (!value) return t('MyPage.minimal_voice_default');
  return t(value === SettingOnOfMypage.ON ? 'MyPage.minimal_voice' : 'MyPage.nothing_special');
}
