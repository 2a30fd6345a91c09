import { useEffect } from 'react';

import { useVersion } from '@/data/util/useVersion';
import { openUrl } from '@/platform/links';
import { showSystemAlert } from '@/platform/systemAlert';

/** Without the update nothing works, so the question stays. */
function askForUpdate(storeLink: string) {
  showSystemAlert(
    'アップデートのお願い',
    '現在のバージョンではご利用いただけません。ストアより最新版のアプリへのアップデートをお願いします。',
    'アップデートする',
    () => {
      askForUpdate(storeLink);
      openUrl(storeLink).catch(console.error);
    },
  );
}

export function useForcedUpdate(enabled: boolean) {
  const storeLink = useVersion(enabled);
  useEffect(() => {
    if (storeLink) askForUpdate(storeLink);
  }, [storeLink]);
}
