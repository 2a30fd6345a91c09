import { sameId } from '@/data/util/compare';
import { GENDER_TYPE } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';

/** Somebody who hasn't said is neither. */
export function genderText(gender: UserInfo['gender']): string {
  if (sameId(gender, GENDER_TYPE.MALE)) return t('UserInfo.male');
  if (sameId(gender, GENDER_TYPE.FEMALE)) return t('UserInfo.female');
  return t('UserInfo.notSettingAddress');
}

export const addressText = ({ pref_id, city = '', street = '' }: UserInfo): string =>
  pref_id ? `${city ?? ''}${street ?? ''}` : t('UserInfo.notSettingAddress');
