import { askFirst } from '@/data/util/popups';
import { openOutside, webContactUs } from '@/data/util/webPages';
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
    () => openOutside(webContactUs()),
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
