import { useEffect } from 'react';
import { useVersion } from '@/data/util/useVersion';
import { openUrl } from '@/platform/links';
import { systemAlert } from '@/platform/systemAlert';

/** Without the update nothing works, so the question stays. */
function askForUpdate(storeLink: string) {
  systemAlert({
    title: 'アップデートのお願い',
    message:
      '現在のバージョンではご利用いただけません。ストアより最新版のアプリへのアップデートをお願いします。',
    button: 'アップデートする',
    onPress: () => {
      askForUpdate(storeLink);
      openUrl(storeLink).catch(console.error);
    },
  });
}

export function useForcedUpdate(enabled: boolean) {
  const storeLink = useVersion(enabled);
  useEffect(() => {
    if (storeLink) askForUpdate(storeLink);
  }, [storeLink]);
}
