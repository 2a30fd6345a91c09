import { useEffect } from 'react';

import { openUrl } from '@/platform/links';
import { showSystemAlert } from '@/platform/systemAlert';
import { useVersion } from '@/shell/useVersion';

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
