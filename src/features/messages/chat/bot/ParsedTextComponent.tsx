import { useMemo } from 'react';

import { getState } from '@/data/access';
import { openOffer, openReservations, openTab } from '@/data/destinations';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { inquiriUrl, openOutside, webViewMap } from '@/data/util/webPages';
import { openTextLink } from '@/features/links/linkRouter';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { VELMORA } from '@/resources/constants/app';
import { UrlType } from '@/resources/constants/booking';
import { CHATBOT } from '@/resources/constants/messages';
import { createDynamicStyle } from '@/resources/styles';
import type { ChatShopContact, ChatTarget } from '@/types/chat';
import type { ChatChannel } from '@/types/state';
import { linkText } from '@/ui/look';
import { Text, type TextProps } from '@/ui/UiKit';

import { runsOf, type Run } from './tokens.rules';

interface Props extends Omit<TextProps, 'children'> {
  children: string;
  /** As it was found by the shop's name. */
  shopData?: ChatShopContact['Shop'];
  urlType?: ChatChannel['url_type'];
  urlForBookingOnlineSp?: string;
  /** Where the links to a calendar or a therapist lead. */
  params?: ChatTarget;
}

/** The text of a message, with its links. */
export function ParsedTextComponent({
  children,
  shopData,
  urlType,
  urlForBookingOnlineSp,
  params,
  ...rest
}: Props) {
  const styles = useStyles(sheet);
  const runs = useMemo(() => runsOf(children, shopData), [children, shopData]);

  const openShop = (wanted?: { link_tp_nomination: 1 }) => {
    const shop_no = shopData?.shop_id;
    if (sameId(urlType, UrlType.OFFLINE)) {
      NavigationHelper.navigate('WebViewScreen', { uri: urlForBookingOnlineSp });
    } else if (shop_no) {
      void onPressShopDetail({ shop_no, customer_id: getCustomerID(getState().auth), ...wanted });
    }
  };
  const places: Record<string, () => unknown> = {
    [CHATBOT.LINK_TP_NOMINATION]: () => openShop({ link_tp_nomination: 1 }),
    [CHATBOT.LINK_EMPTY_TIME]: () => openShop(),
    [CHATBOT.UPDATE_RESEVATION]: openReservations,
    [CHATBOT.GOOOGLE_MAP_SHOP_ADRESS]: () =>
      shopData?.shop_name && openOutside(webViewMap(VELMORA, shopData.shop_name)),
    [CHATBOT.INQUIRI_URL]: () => openOutside(inquiriUrl()),
    [CHATBOT.THERAPIST_CARD]: () =>
      params && openTab('ChatListScreen', ['TherapistCardScreen'], { dataTpCard: params }),
    [CHATBOT.CALENDARV2]: () => params && openOffer(params),
  };
  const press = ({ kind, source }: Run) => {
    if (kind === 'word') places[source]();
    else if (kind === 'phone') void openOutside(`tel:${source}`);
    else if (kind === 'mail') void openOutside(`mailto:${source}`);
    else openTextLink(/^https?:/i.test(source) ? source : `https://${source}`);
  };

  return (
    <Text {...rest}>
      {runs.map((run, place) =>
        run.kind === 'text' ? (
          run.text
        ) : (
          <Text
            key={place}
            accessibilityRole="link"
            onPress={() => press(run)}
            style={[rest.style, styles.link]}
          >
            {run.text}
          </Text>
        ),
      )}
    </Text>
  );
}

const sheet = createDynamicStyle({
  link: { color: linkText, textDecorationLine: 'underline' },
});
