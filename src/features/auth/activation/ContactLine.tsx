import { showConfirm } from '@/data/util/popups';
import { webContactUs } from '@/data/util/webPages';
import { openUrl } from '@/platform/links';
import { t } from '@/resources/translator';

import { LinkLine } from '../shared/LinkLine';

/** The contact form stands on the web site; leaving the app in the middle of a code is asked about. */
function askToOpenBrowser() {
  const yes = t('popUpSmsScreen.yes');
  showConfirm(
    t('popUpSmsScreen.openWebTitle'),
    t('popUpSmsScreen.content'),
    t('popUpSmsScreen.no'),
    yes,
    (button) => {
      if (button === yes) openUrl(webContactUs()).catch(() => undefined);
    },
    false,
    true,
    true,
  );
}

export const ContactLine = () => (
  <LinkLine
    parts={[
      t('AuthenCodeRegister.anyQuestions'),
      { label: t('AuthenCodeRegister.Here'), onPress: askToOpenBrowser },
      t('AuthenCodeRegister.contacts'),
    ]}
  />
);
