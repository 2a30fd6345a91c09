import type { ReactNode } from 'react';
import { Animated, Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { webChargePoint, webGiftCard } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { heightPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { ModalMessage } from '@/ui/dialogs/ModalMessage';
import { accentText, card, font, ground, quietText, TARGET } from '@/ui/look';
import {
  MainButton,
  SecondaryButton,
  LoadingComponent,
  Retry,
  NavBar,
  Text,
  Touchable,
} from '@/ui/UiKit';

import { chargePoints, giftCard } from './kinds';
import { usePurchaseMenu } from './usePurchaseMenu';

interface Params {
  customerId: Id;
  from: 'Profile';
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    BuyItemScreen: Params;
  }
}

interface Props extends Pick<ScreenProps<Params>, 'route'> {
  /** As a tab of the home, which has a header of its own. */
  disableNavbar?: boolean;
  /** For the home, whose header follows the list. */
  scroll?: Partial<React.ComponentProps<typeof Animated.ScrollView>>;
  /** Above the menu. */
  children?: ReactNode;
}

const { GiftCardScreen: Usual, ServiceTicket: Tickets } = AnalyticsName;
const events = {
  fromProfile: {
    packages: Tickets.purchaseTickets,
    giftCard: Usual.purchaseGiftcards,
    points: Usual.purchasePoint,
    purchases: Usual.purchaseList,
  },
  elsewhere: {
    packages: Tickets.topPurchaseTickets,
    giftCard: Tickets.topPurchaseGiftcards,
    points: Tickets.topPurchasePoint,
    purchases: Tickets.topPurchaseList,
  },
};

/** Everything that can be bought in the app, and the ways to what was bought. */
export function BuyItemScreen({ route, disableNavbar = false, scroll, children }: Props) {
  const styles = useStyles(sheet);
  const { customerId, from } = route.params ?? {};
  const menu = usePurchaseMenu({ customerId, disableNavbar });
  const event = from === 'Profile' ? events.fromProfile : events.elsewhere;

  return (
    <View style={styles.screen}>
      {!disableNavbar && (
        <NavBar
          title={t('BuyGiftCardChargePoint.title_screen_menu')}
          eventName={Usual.purchaseBack}
        />
      )}
      <View style={styles.menu}>
        <Animated.ScrollView
          scrollEventThrottle={16}
          {...scroll}
          contentContainerStyle={styles.content}
        >
          {children}
          <Offer
            picture={Images.COMBO_TICKET}
            text={t('BuyGiftCardChargePoint.contentPackage')}
            button={t('BuyGiftCardChargePoint.title_buy_package')}
            eventName={event.packages}
            onPress={menu.openPackages}
          />
          <Offer
            picture={menu.canCharge ? Images.ONLY_GIFT_CARD : Images.GIFT_CARD}
            height={heightPercentageToDP(menu.canCharge ? 18 : 30)}
            text={t('BuyGiftCardChargePoint.contentGiftCard')}
            page={webGiftCard()}
            button={t('BuyGiftCardChargePoint.title_buy_gift_card')}
            eventName={event.giftCard}
            onPress={menu.buy(giftCard)}
          />
          {menu.readAgain && <Retry onPress={menu.readAgain} style={styles.retry} />}
          {menu.canCharge && (
            <Offer
              picture={Images.CHARGE_POINT}
              text={t('BuyGiftCardChargePoint.contentChargePoint')}
              page={webChargePoint()}
              button={t('BuyGiftCardChargePoint.title_buy_charge_point')}
              eventName={event.points}
              onPress={menu.buy(chargePoints)}
              note={t('BuyGiftCardChargePoint.noteBuyChargePoint')}
            />
          )}
          <View style={styles.card}>
            <Text style={styles.text}>{t('BuyGiftCardChargePoint.txtListHistory')}</Text>
            <SecondaryButton
              label={t('BuyGiftCardChargePoint.listHistory')}
              eventName={event.purchases}
              onPress={menu.openPurchases}
            />
          </View>
          <View style={styles.card}>
            <Text style={styles.text}>{t('PurchaseMenu.heldTickets')}</Text>
            <SecondaryButton
              label={t('PurchaseMenu.openTickets')}
              eventName={Usual.purchaseList}
              onPress={menu.openTickets}
            />
          </View>
        </Animated.ScrollView>
        {menu.isLoading && <LoadingComponent />}
      </View>
      <ModalMessage {...menu.message} />
    </View>
  );
}

interface OfferProps {
  picture: ImageSourcePropType;
  height?: number;
  text: string;
  /** Tells more about it. */
  page?: string;
  button: string;
  eventName: string;
  onPress: () => unknown;
  note?: string;
}

function Offer({ picture, height, text, page, button, eventName, onPress, note }: OfferProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <Image
        source={picture}
        resizeMode="cover"
        style={[styles.picture, height ? { height } : styles.banner]}
      />
      <Text style={styles.text}>{text}</Text>
      {!!page && (
        <Touchable
          accessibilityRole="link"
          onPress={() => NavigationHelper.navigate('WebViewScreen', { uri: page })}
          style={styles.link}
        >
          <Text style={styles.linkText}>{t('BuyGiftCardChargePoint.linkDetail')}</Text>
        </Touchable>
      )}
      <MainButton label={button} eventName={eventName} onPress={onPress} />
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  menu: { flex: 1 },
  content: { gap: 16, paddingVertical: 16 },
  card: { ...card, gap: 12, padding: 16 },
  picture: { width: '100%', borderRadius: 8 },
  banner: { height: 'auto', aspectRatio: 345 / 146 },
  text: { fontSize: font.small, lineHeight: 22 },
  link: {
    minHeight: TARGET,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    marginVertical: -12,
  },
  linkText: { fontSize: font.small, fontWeight: 'bold', color: accentText },
  note: { fontSize: font.note, lineHeight: 18, color: quietText },
  retry: { marginHorizontal: 16 },
});
