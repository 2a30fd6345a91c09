import { useEffect } from 'react';

import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { addLinkListener, getLaunchLink } from '@/platform/links';

const DELAY = 1000;
const SAME_LINK = 2000;

// A new home screen must not follow the launch link once more.
let launchLinkRead = false;
let lastLink: string | undefined;
let forget: ReturnType<typeof setTimeout> | undefined;

function follow(link: string | null) {
  if (!link || link === lastLink) return;
  lastLink = link;
  clearTimeout(forget);
  forget = setTimeout(() => (lastLink = undefined), SAME_LINK);
  setTimeout(() => handleOpenSchemesVelmora(link), DELAY);
}

/** When the app is closed: Android may keep the run for the next start, which has a link of its own. */
export function forgetLaunchLink() {
  launchLinkRead = false;
}

/** Hands links to the router, which needs the home screen to be there. */
export function useIncomingLinks() {
  useEffect(() => {
    if (!launchLinkRead) {
      launchLinkRead = true;
      getLaunchLink().then(follow, () => undefined);
    }
    return addLinkListener(follow);
  }, []);
}
