import { getURIImageShop } from '@/data/shops/shops';
import { Images } from '@/resources/images';
import type { ChatChannel } from '@/types/state';
import { ImageView } from '@/ui/UiKit';

interface Props {
  channel: ChatChannel;
  size: number;
}

/** The shop's own picture, where it has one. */
export function ShopPicture({ channel: { shop_id, image }, size }: Props) {
  const source = image ? { uri: getURIImageShop(shop_id, image) } : Images.SHOP_CHAT_DEFAULT;
  return (
    <ImageView
      source={source}
      imageDefault={Images.SHOP_CHAT_DEFAULT}
      style={{ width: size, height: size, borderRadius: size / 2 }}
    />
  );
}
