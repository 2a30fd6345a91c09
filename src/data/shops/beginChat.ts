import { getChatBotShopStatus, getNewChatShopId } from '@/data/api/chat';
import { tellFailure } from '@/data/requests/failure';
import { isTrue } from '@/data/util/compare';
import { showError } from '@/data/util/popups';
import { BrokenAnswer, fieldsOf, listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { ChatShopEntry } from '@/types/state';

type Shop = Pick<ChatShopEntry, 'shop_id' | 'shop_no' | 'shop_name' | 'shop_name_kana'>;

/** Opens the chat with a shop. The first message needs a channel, where the shop allows one. */
export async function beginChat({ shop_id, ...shop }: Shop): Promise<void> {
  try {
    const status = await unlessLeft(fieldsOf(getChatBotShopStatus(shop_id)));
    if (!status) return;
    if (!isTrue(status.is_allowed_chat_bot)) {
      const message = t('chatScreen.customers_cannot_chat_with_this_store');
      showError(t('popupCommon.title_error'), message);
      return;
    }
    const channels = await unlessLeft(listOf(getNewChatShopId(shop_id)));
    if (!channels) return;
    const [channel] = channels;
    if (!channel?.id) throw new BrokenAnswer(channels);
    const { shop_no, shop_name, shop_name_kana } = shop;
    NavigationHelper.navigate('ChatDetailScreen', {
      item: { ...channel, shop_no, shop_name, ...(shop_name_kana && { shop_name_kana }) },
    });
  } catch (failure) {
    tellFailure(failure);
  }
}
