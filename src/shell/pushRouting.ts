import { getState } from '@/data/access';
import { getNews } from '@/data/api/content';
import {
  openChats,
  openHome,
  openNewsItem,
  openNotices,
  openOffer,
  openPersonalPage,
  openTab,
  openWebPage,
} from '@/data/destinations';
import { register } from '@/data/ports';
import { tellFailure } from '@/data/requests/failure';
import { Fcm } from '@/data/session/fcm';
import { isKeptByPayment, leavePopup } from '@/data/session/session';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { handleOpenSchemesVelmora } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { PushMessage } from '@/platform/push';
import { StateName, TYPE_PUSH_NOTIFI } from '@/resources/constants/links';
import type { NewsEntry } from '@/types/content';

import { offerAgain } from './freedTimes';

/** What a push message can say: it leads to the first of these that it names. */
type PushField =
  | 'url'
  | 'state_name'
  | 'state_id'
  | 'deep_link'
  | 'data_waiting_cancel'
  // A chat.
  | 'channel_id'
  | 'shop_id'
  | 'shop_name'
  | 'force_cancel'
  // A therapist's card, or the time that one offers.
  | 'type'
  | 'shop_no'
  | 'therapist_id'
  | 'therapist_name'
  | 'target_date'
  | 'start_time'
  | 'end_time'
  | 'treatment_minutes'
  | 'reward_item_id';
type PushPayload = Partial<Record<PushField, string>>;

const CHAT_OPENS_AFTER = 1000;
const POINTS_CHANGE_PAGE = '/usr/customers/confirm_change_point';

const signedInCustomer = () => getCustomerID(getState().auth);

async function goToNotiScreen(stateName: string, id: string): Promise<void> {
  const answer = await unlessLeft(getNews<NewsEntry>(1, 1, 1, id)).catch(tellFailure);
  if (!answer) return;
  const item = answer.data;
  // News that is a page of its own stands in one of the two lists, and so does what took its place.
  const isPage = !item?.News || Boolean(item.News.url1);
  if (isPage && stateName === StateName.NEWS) openNotices('NotificationTab');
  else if (isPage && stateName === StateName.CAMPAIGN_DETAIL) {
    openNotices('CouponCampaignInformationTab');
  } else if (item?.News) openNewsItem(item);
}

/** The home screen, where the popups offer the times that have become free. */
function goToTopScreen(): void {
  openHome();
  openTab('TopScreen', ['ReserveTab']);
  offerAgain();
}

function goChatDetail({ channel_id, shop_id, shop_name, force_cancel }: PushPayload): void {
  const customer_id = signedInCustomer();
  const item = { id: channel_id, customer_id, shop_id, shop_name, force_cancel };
  openChats();
  // Whoever is signed out is asked there to sign in; the chat is nobody else's.
  if (!customer_id) return;
  const isHere = NavigationHelper.stay();
  setTimeout(() => {
    if (!sameId(signedInCustomer(), customer_id) || !isHere()) return;
    NavigationHelper.navigate('ChatDetailScreen', { item });
  }, CHAT_OPENS_AFTER);
}

function toTpCardScreen({ shop_no, shop_id, therapist_id }: PushPayload): void {
  openTab('ChatListScreen', ['TherapistCardScreen'], {
    dataTpCard: { shop_no, shop_id, therapist_id },
  });
}

async function route(data: PushPayload): Promise<void> {
  if (data.url) {
    if (data.url.includes(POINTS_CHANGE_PAGE)) openPersonalPage(data.url);
    else openWebPage(data.url);
    return;
  }
  if (data.state_name && data.state_id) return goToNotiScreen(data.state_name, data.state_id);
  if (data.deep_link) return handleOpenSchemesVelmora(data.deep_link);

  if (!data.channel_id) {
    if (data.type === TYPE_PUSH_NOTIFI.OFFER) {
      await openOffer({ ...data, reward_id: data.reward_item_id });
    } else if (data.type === TYPE_PUSH_NOTIFI.ENTRY) toTpCardScreen(data);
  }
  if (data.data_waiting_cancel) goToTopScreen();
  if (data.channel_id) goChatDetail(data);
}

/** Takes the customer from a tapped push message to what it tells of. */
export async function actionNotification(message: PushMessage): Promise<void> {
  const { data = {} } = message;
  if (isKeptByPayment()) return Fcm.showAgain(message);
  Fcm.removeAllDelivered();
  leavePopup();
  try {
    await route(data);
  } catch {
    // A message that can't be followed leaves the customer where they were.
  }
}

register({ messageOpened: actionNotification });
