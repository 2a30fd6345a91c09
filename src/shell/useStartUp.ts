import { useEffect, useState } from 'react';

import { finishLeaving } from '@/data/session/deviceRemoval';
import { useAppSelector } from '@/data/store/hooks';
import { withOverlay } from '@/data/util/overlay';
import { addNetworkListener } from '@/platform/network';
import { hideSplash } from '@/platform/splash';

import { checkHighLoad } from './maintenance';
import { getUserInfoFromOldApp } from './oldCustomer';

export function useStartUp() {
  const firstInstalled = useAppSelector((state) => state.auth.firstInstalled);
  const [maintenanceChecked, setMaintenanceChecked] = useState(false);

  useEffect(() => {
    hideSplash();
    void withOverlay(checkHighLoad).then(() => setMaintenanceChecked(true));
  }, []);

  useEffect(() => {
    if (firstInstalled) getUserInfoFromOldApp().catch(console.error);
  }, [firstInstalled]);

  useEffect(() => addNetworkListener((isOnline) => void (isOnline && finishLeaving())), []);

  return { maintenanceChecked };
}
