import { askFirst } from '@/data/util/popups';
import { webContactUs } from '@/data/util/webPages';
import { openUrl } from '@/platform/links';
import { t } from '@/resources/translator';

import { LinkLine } from '../shared/LinkLine';

/** The contact form stands on the web site; leaving the app in the middle of a code is asked about. */
function askToOpenBrowser() {
  askFirst(
    {
      title: t('popUpSmsScreen.openWebTitle'),
      message: t('popUpSmsScreen.content'),
      no: t('popUpSmsScreen.no'),
      yes: t('popUpSmsScreen.yes'),
      mustAnswer: true,
    },
    () => openUrl(webContactUs()).catch(() => undefined),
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
