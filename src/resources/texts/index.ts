import { accountTexts } from './account';
import { bookingTexts } from './booking';
import { calendarTexts } from './calendar';
import { campaignTexts } from './campaign';
import { changesTexts } from './changes';
import { couponTexts } from './coupon';
import { historyTexts } from './history';
import { homeTexts } from './home';
import { kitTexts } from './kit';
import { legalTexts } from './legal';
import { loginTexts } from './login';
import { menuTexts } from './menu';
import { messagesTexts } from './messages';
import { myPageTexts } from './myPage';
import { paymentTexts } from './payment';
import { pointTexts } from './points';
import { registrationTexts } from './registration';
import { reservationTexts } from './reservation';
import { searchTexts } from './search';
import { sharedTexts } from './shared';
import { shopTexts } from './shop';
import { therapistTexts } from './therapist';
import { ticketTexts } from './tickets';
import { waitingTexts } from './waiting';

/** Every text of the app, by group and key. Read them through the translator. */
export const texts = {
  ...sharedTexts,
  ...kitTexts,
  ...homeTexts,
  ...searchTexts,
  ...shopTexts,
  ...therapistTexts,
  ...bookingTexts,
  ...calendarTexts,
  ...menuTexts,
  ...reservationTexts,
  ...changesTexts,
  ...waitingTexts,
  ...historyTexts,
  ...loginTexts,
  ...registrationTexts,
  ...accountTexts,
  ...myPageTexts,
  ...legalTexts,
  ...paymentTexts,
  ...ticketTexts,
  ...couponTexts,
  ...pointTexts,
  ...messagesTexts,
  ...campaignTexts,
} as const;
