import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { RouteName } from '@/navigation/routeNames';
import { Environment } from '@/resources/environment';

import type { openSample as Phone } from './openSample';

const name = new URLSearchParams(document.location.search).get('open');

/** `?open=MemberInfo` in the address: the gallery's way to a screen to which no other leads. */
export const openSample: typeof Phone = async () => {
  if (!name || !Environment.isOnStandIn) return;
  const { samples } = await import('./screens');
  if (Object.hasOwn(samples, name)) NavigationHelper.navigate(name as RouteName, samples[name]);
};
