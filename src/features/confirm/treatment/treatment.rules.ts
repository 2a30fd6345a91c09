import { sameId } from '@/data/util/compare';
import { ACCOUNT_SETTING } from '@/resources/constants/account';
import type { Id } from '@/types/base';
import type { SettingChange, SettingOption } from '@/types/customer';
import type { AccountSettingEntry } from '@/types/state';

/** Group of the body places among the setting options. */
const PLACES = 3;

export interface Place {
  id: Id;
  name: string;
  isChosen: boolean;
}

/** How a customer wants to be treated. */
export interface Treatment {
  /** One of `listStatusVoice`. */
  voice: number;
  /** There are places not to be touched. */
  touch: boolean;
  places: Place[];
}

const settingValue = (settings: readonly AccountSettingEntry[], id: Id): number => {
  const entry = settings.find(({ AccountSetting: one }) => Number(one?.setting_id) === Number(id));
  return Number(entry?.AccountSetting?.setting_value) || 0;
};

export const readTreatment = (
  options: readonly SettingOption[],
  settings: readonly AccountSettingEntry[],
): Treatment => ({
  voice: settingValue(settings, ACCOUNT_SETTING.VOICE),
  touch: settingValue(settings, ACCOUNT_SETTING.TOUCH) === 1,
  places: options
    .filter(({ Setting }) => sameId(Setting.setting_group_id, PLACES))
    .map(({ Setting: { id, setting_name = '' } }) => ({
      id,
      name: setting_name,
      isChosen: settingValue(settings, id) === 1,
    })),
});

/** Without the switch no place counts, though the screen keeps their marks. */
export const settingsOf = ({ voice, touch, places }: Treatment): SettingChange[] => [
  { setting_id: ACCOUNT_SETTING.VOICE, setting_value: voice },
  { setting_id: ACCOUNT_SETTING.TOUCH, setting_value: touch ? 1 : 0 },
  ...places.map(({ id, isChosen }) => ({
    setting_id: id,
    setting_value: touch && isChosen ? 1 : 0,
  })),
];

/** The account's settings with the saved values in them, for when they can't be read again. */
export function withSaved(
  settings: readonly AccountSettingEntry[],
  saved: readonly SettingChange[],
): AccountSettingEntry[] {
  const others = settings.filter(
    ({ AccountSetting: one }) =>
      !saved.some(({ setting_id }) => sameId(setting_id, one?.setting_id)),
  );
  return [...others, ...saved.map((AccountSetting) => ({ AccountSetting }))];
}
