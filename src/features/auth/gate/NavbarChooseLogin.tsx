import { dispatch } from '@/data/access';
import { addReceiveServiceTicket } from '@/data/store/actions/stack';
import { logEvent } from '@/data/util/analytics';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { KEY_LOGIN_ACTION, type LoginAction } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import { NavBar } from '@/ui/UiKit';

import { eventOf } from './gate.rules';

/** Leaves the gate; a ticket that waited for the login is let go. */
export function NavbarChooseLogin({ loginAction }: { loginAction?: LoginAction }) {
  const cancel = () => {
    NavigationHelper.goBack();
    if (loginAction === KEY_LOGIN_ACTION.TOP_MY_PAGE) {
      dispatch(
        addReceiveServiceTicket({
          history_id: '',
          expire_date: '',
          show_pass_first: false,
          open_login: false,
          show_popup: false,
        }),
      );
    }
    const event = eventOf(loginAction, 'cancel');
    if (event) logEvent(event);
  };
  return <NavBar leftItems={t('ChooseLogin.return')} customBackAction={cancel} />;
}
