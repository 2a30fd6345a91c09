import dayjs from 'dayjs';

import { ConfigValue } from '@/resources/constants/app';

/** Such as "3.4.0 / 24.05.17.1"; the version alone where no build date is set. */
export function versionText(version: string, buildDate: string): string {
  const built = dayjs(buildDate || null);
  if (!built.isValid()) return version;
  return `${version} / ${built.format('YY.MM.DD')}.${ConfigValue.versionManagement}`;
}
