import { listGifCard } from '@/data/api/payments';
import { customerId } from '@/data/api/signedIn';
import { dispatch } from '@/data/store/access';
import { updateTitleTabView } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { bodyOf } from '@/data/util/response';

const UNSENT = 0;
const SENT = 1;

/** Brings the numbers beside the list of purchases up to date. */
export async function countGiftCards(): Promise<void> {
  const customer = customerId();
  const cards = (await bodyOf(listGifCard(1, '', '')))?.data;
  if (!Array.isArray(cards) || customerId() !== customer) return;
  const count = (status: number) =>
    cards.filter((card) => sameId(card.GiftCards.status, status)).length;
  dispatch(
    updateTitleTabView({
      resValueAll: cards.length,
      resValuePurchased: count(UNSENT),
      resValueResend: count(SENT),
    }),
  );
}
