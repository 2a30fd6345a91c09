import { useState } from 'react';

import { getState } from '@/data/access';
import {
  checkServiceTickets,
  shareManyServiceTicket,
  shareServiceTicket,
} from '@/data/api/payments';
import { failureOf } from '@/data/requests/failure';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { payloadOf, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { isOnline } from '@/platform/network';
import { t } from '@/resources/translator';
import type { HeldServiceTicket } from '@/types/payment';
import { AboveKeyboard } from '@/ui/AboveKeyboard';

import { showGiven, showNotGiven } from './giveNotices';
import { PasswordPane } from './panes';

interface Props {
  data: {
    item: Partial<HeldServiceTicket>;
    /** "2": the ticket itself; otherwise one of its purchase order. */
    type?: '1' | '2';
  };
  /** Runs when the ticket turns out to be gone. */
  reLoadData?: () => unknown;
}

/** One popup closes before the next one opens. */
const NEXT_POPUP = 500;
const showNext = (show: () => void) => {
  dismissPopup();
  setTimeout(show, NEXT_POPUP);
};

/** One at a time: a second press would give another ticket away, and none comes back. */
let isGiving = false;

function send({ item, type }: Props['data'], password: string) {
  const gift = {
    customer_id: getCustomerID(getState().auth),
    password,
    number_wrong_password: 0,
  } as const;
  return type === '2'
    ? shareServiceTicket({ ...gift, reward_item_id: [item.reward_item_id ?? ''] })
    : shareManyServiceTicket({ ...gift, order_id: item.order_id ?? '', count: 1 });
}

const reasonOf = (failure: unknown) =>
  failureOf(failure).reason === 'CANT_SHARE_REWARD_ITEM' ? 'missing' : 'failed';

/** Sets the password with which somebody else can take a ticket, and sends them its link. */
export function ShareServiceTicket({ data, reLoadData }: Props) {
  const [isSending, setSending] = useState(false);
  const askAgain = () => showNext(() => giveTicket({ data, reLoadData }));

  const give = async (password: string) => {
    if (isGiving) return;
    isGiving = true;
    setSending(true);
    try {
      const shared = (await isOnline()) && (await payloadOf(send(data, password)));
      // Without its link nobody could take the ticket.
      if (shared && shared.url_send_ticket && shared.url_expire_time) showGiven(shared);
      else showNotGiven('failed', askAgain);
    } catch (failure) {
      // The end of a session has an alert of its own.
      if (failureOf(failure).kind === 'cancelled') return;
      const reason = reasonOf(failure);
      showNext(() => showNotGiven(reason, reason === 'missing' ? reLoadData : askAgain));
    } finally {
      isGiving = false;
      setSending(false);
    }
  };

  return (
    <AboveKeyboard>
      <PasswordPane
        title={t('GiveTicket.title')}
        text={t('GiveTicket.text')}
        button={t('GiveTicket.set')}
        isSending={isSending}
        onClose={leave}
        onSubmit={give}
      />
    </AboveKeyboard>
  );
}

const leave = () => (isGiving ? undefined : dismissPopup());

export const giveTicket = (gift: Props) => showFullModal(<ShareServiceTicket {...gift} />, leave);

/** Gives one ticket away, if it still can be given. */
export async function checkSTAvaiable(item: HeldServiceTicket, reLoadData?: () => unknown) {
  try {
    const isHere = NavigationHelper.stay();
    const answer = await withOverlay(() => checkServiceTickets(item.reward_item_id));
    if (!isHere()) return;
    if (responseSuccess(answer)) giveTicket({ data: { item, type: '2' }, reLoadData });
    else showNotGiven('failed', reLoadData);
  } catch (failure) {
    if (failureOf(failure).kind !== 'cancelled') showNotGiven(reasonOf(failure), reLoadData);
  }
}
