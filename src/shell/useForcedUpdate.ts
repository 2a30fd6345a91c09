import { useEffect } from 'react';

import { openUrl } from '@/platform/links';
import { showSystemAlert } from '@/platform/systemAlert';
import { t } from '@/resources/translator';
import { useVersion } from '@/shell/useVersion';

/** Without the update nothing works, so the question stays. */
function askForUpdate(storeLink: string) {
  showSystemAlert(
    t('ForcedUpdate.title'),
    t('ForcedUpdate.message'),
    t('ForcedUpdate.update'),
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
