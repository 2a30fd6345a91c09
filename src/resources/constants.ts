import * as analytics from './analyticsName';
import * as account from './constants/account';
import * as app from './constants/app';
import * as booking from './constants/booking';
import * as links from './constants/links';
import * as messages from './constants/messages';
import * as payments from './constants/payments';
import * as shops from './constants/shops';
import { Environment } from './environment';
import * as search from './searchDefaults';

/** Every fixed value of the app by group and name. */
export const Constant = {
  ...app,
  ...links,
  ...booking,
  ...shops,
  ...payments,
  ...account,
  ...messages,
  ...search,
  ...analytics,
  Environment,
  SUPPORT_PHONE: Environment.SUPPORT_PHONE,
};
