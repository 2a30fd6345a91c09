import { dispatch } from '@/data/access';
import { listGifCard } from '@/data/api/payments';
import { customerId } from '@/data/api/signedIn';
import { updateTitleTabView } from '@/data/store/actions/stack';
import { sameId } from '@/data/util/compare';
import { bodyOf } from '@/data/util/response';

const UNSENT = 0;
const SENT = 1;

/** Counts what the list of purchases will show. Until that is known it isn't taken for empty. */
export async function countGiftCards(): Promise<void> {
  const customer = customerId();
  dispatch(updateTitleTabView(''));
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
