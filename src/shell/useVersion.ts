import { useEffect, useEffectEvent, useState } from 'react';

import { fetchCheckUpdate } from '@/data/api/content';
import { useAppSelector } from '@/data/store/hooks';
import { responseSuccess } from '@/data/util/response';
import { updateSource } from '@/platform/appUpdate';
import { appVersion } from '@/platform/device';

/** Compares versions of three numbers; any other shape is never newer. */
export function isNewerVersion(server: string | undefined, installed: string): boolean {
  const ours = installed.split('.').map(Number);
  const theirs = (server ?? '').split('.').map(Number);
  if (ours.length !== 3 || theirs.length !== 3) return false;
  const different = theirs.findIndex((part, i) => part !== ours[i]);
  return different >= 0 && theirs[different] > ours[different];
}

async function findNewerVersion(): Promise<string | undefined> {
  if (!updateSource) return undefined;
  try {
    const answer = await fetchCheckUpdate(updateSource.platform);
    const version = responseSuccess(answer) ? answer.data?.version : undefined;
    return version && isNewerVersion(version, appVersion) ? updateSource.find(version) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * The address of the app in the store once the server wants a newer version. It is asked whenever
 * `isShowUpdate` changes, as by pulling the home screen down, not because `enabled` does.
 */
export function useVersion(enabled: boolean): string | undefined {
  const asked = useAppSelector(({ stack }) => stack.isShowUpdate);
  const [storeLink, setStoreLink] = useState<string>();

  const check = useEffectEvent(() => {
    if (enabled) void findNewerVersion().then((link) => link && setStoreLink(link));
  });
  useEffect(() => check(), [asked]);

  return storeLink;
}
