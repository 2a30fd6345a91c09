import dayjs from 'dayjs';
import { Image, View } from 'react-native';

import { updateShopFavorite } from '@/data/api/shops';
import { openReservations } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getShopFavoritesAction } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { dismissPopup } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { openOutside } from '@/data/util/webPages';
import { Colors } from '@/resources/colors';
import { SHOP_FAVORITE_TYPE } from '@/resources/constants/shops';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import { card, font, quietText, radius, TARGET } from '@/ui/look';
import { MainButton, SecondaryButton, Icon, Text, Touchable } from '@/ui/UiKit';

import { openShopAgain } from '../bookAgain';
import { openOlderReview } from '../review';
import { Dashes, Row } from './Facts';
import { familyNames, isEditable, verdictOf } from './orders.rules';

interface Props {
  item: { Order: Order };
  /** On the home: the last visit, with the way to all others. */
  isHomeItem?: boolean;
  /** How busy the shop is now; on the home only. */
  imageStatusShop?: keyof typeof Images;
  /** After a review: only the shop, for the next booking. */
  isPointScreen?: boolean;
}

/** A past visit on the older screens. */
export function OrderItem({ item, isHomeItem = false, imageStatusShop, isPointScreen }: Props) {
  const styles = useStyles(sheet);
  const { Order: order } = item;
  const date = dayjs(order.registered_business_date || '');

  if (isPointScreen) {
    return (
      <View style={styles.card}>
        <Text style={styles.recommend}>{t('ReviewOrder.recommend')}</Text>
        <ShopBlock order={order} />
      </View>
    );
  }
  return (
    <View style={styles.item}>
      {isHomeItem && (
        <Text accessibilityRole="header" style={styles.heading}>
          {t('Order.last_used_store_and_contents')}
        </Text>
      )}
      <View style={styles.card}>
        <Row label={t('Order.date')}>
          <Text style={styles.text}>{date.isValid() ? date.format('YYYY年MM月DD日') : ''}</Text>
        </Row>
        <Dashes />
        <ShopBlock order={order} />
        {!isHomeItem && <FavouriteShop order={order} />}
        <Dashes />
        <Row label={t('Order.in_charge')}>
          <Text style={styles.text}>{familyNames(order)}</Text>
        </Row>
        <Dashes />
        <Text style={styles.label}>{t('Order.treatment_content')}</Text>
        {order.OrderDetails?.map((line, index) => (
          <View key={index} style={styles.line}>
            <Text style={styles.product}>{line.product_name}</Text>
            <Text style={styles.text}>
              {formatNumberToMoney(line.sub_total)}
              {t('ReviewOrder.yen')}
            </Text>
          </View>
        ))}
        {isHomeItem && !!imageStatusShop && (
          <View style={styles.line}>
            <Text style={styles.product}>{t('Order.current_store')}</Text>
            <Image source={Images[imageStatusShop]} resizeMode="contain" style={styles.status} />
          </View>
        )}
        {isHomeItem && <FavouriteShop order={order} />}
        <RatingBlock item={item} isHomeItem={isHomeItem} />
        {isHomeItem && (
          <SecondaryButton
            label={t('Order.view_treatment_history')}
            onPress={openReservations}
            style={styles.yellow}
            labelStyle={styles.onYellow}
          />
        )}
      </View>
    </View>
  );
}

function ShopBlock({ order }: { order: Order }) {
  const styles = useStyles(sheet);
  const { shop_name, shop_telephone_no: phone } = order;
  const bookAgain = () => {
    // After a review this stands in a popup.
    dismissPopup();
    openShopAgain(order);
  };
  return (
    <Row label={t('Order.shop')}>
      <Text style={styles.text}>{shop_name}</Text>
      <Touchable onPress={bookAgain} style={[styles.way, styles.green]}>
        <Text style={styles.onGreen}>
          {t('Home.online_reservation')}
          {'\n'}
          {t('Home.check_availability')}
        </Text>
        <Icon name="angle-right" size={16} color={Colors.white} />
      </Touchable>
      {!!phone && (
        <Touchable
          accessibilityRole="link"
          onPress={() => openOutside(`tel:${phone}`)}
          style={[styles.way, styles.yellow]}
        >
          <Text style={[styles.onYellow, styles.number]}>{phone}</Text>
          <Icon name="angle-right" size={16} color={Colors.textBlack} />
        </Touchable>
      )}
    </Row>
  );
}

function FavouriteShop({ order: { no = '' } }: { order: Order }) {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const { isSending, send } = useSendingLock();
  const isFavourite = useAppSelector(({ stack }) =>
    stack.shopFavorites.some((shop) => sameId(shop.shop_no, no)),
  );
  const toggle = () =>
    send(async () => {
      const { LIKE, NOT_LIKE } = SHOP_FAVORITE_TYPE;
      try {
        const answer = await updateShopFavorite(no, isFavourite ? NOT_LIKE : LIKE);
        if (responseSuccess(answer)) dispatch(getShopFavoritesAction());
        else if (answer) throw answer;
      } catch (failure) {
        tellFailure(failure);
      }
    });
  return (
    <Touchable
      accessibilityLabel={t('Order.add_favorite_store')}
      accessibilityState={{ selected: isFavourite }}
      loading={isSending}
      spinColor={Colors.persimmon}
      onPress={toggle}
      style={styles.favourite}
    >
      <Image
        source={isFavourite ? Images.ICON_HEART : Images.ICON_HEART_OUTLINE}
        resizeMode="contain"
        style={styles.heart}
      />
      <Text style={styles.text}>{t('Order.add_favorite_store')}</Text>
    </Touchable>
  );
}

function RatingBlock({ item, isHomeItem }: { item: { Order: Order }; isHomeItem: boolean }) {
  const styles = useStyles(sheet);
  const verdict = verdictOf(item.Order);
  const write = () => openOlderReview(item);
  if (!verdict) {
    if (isHomeItem) return null;
    return (
      <View style={styles.invitation}>
        <View style={styles.line}>
          <Image source={Images.IC_PENCIL} resizeMode="contain" style={styles.heart} />
          <Text style={styles.invitationText}>{t('Order.write_review_and_get_point')}</Text>
        </View>
        <SecondaryButton label={t('Order.i_write_a_review')} onPress={write} />
      </View>
    );
  }
  return (
    <>
      {isEditable(item.Order) && <MainButton label={t('Order.edit_review')} onPress={write} />}
      <View style={[styles.verdicts, isHomeItem && styles.inset]}>
        {(['1', '2'] as const).map((value) => (
          <View key={value} style={[styles.verdict, verdict === value && styles.chosen]}>
            <Text style={verdict === value ? styles.chosenText : styles.otherText}>
              {t(value === '1' ? 'Order.good' : 'Order.bad')}
            </Text>
          </View>
        ))}
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  item: { gap: 8 },
  heading: { paddingHorizontal: 16, fontSize: font.heading, fontWeight: 'bold' },
  card: { ...card, gap: 12, padding: 16 },
  recommend: { textAlign: 'center', fontSize: font.body, fontWeight: 'bold' },
  label: { fontSize: font.body, fontWeight: 'bold' },
  text: { fontSize: font.body },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  product: { flex: 1, fontSize: font.body },
  status: { width: 36, height: 36 },
  way: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: radius.field,
  },
  green: { backgroundColor: '#00803A' },
  onGreen: { textAlign: 'center', fontSize: font.small, fontWeight: 'bold', color: Colors.white },
  yellow: { borderColor: Colors.turboColor, backgroundColor: Colors.turboColor },
  onYellow: { color: Colors.textBlack },
  number: { fontSize: font.heading, fontWeight: 'bold', textDecorationLine: 'underline' },
  favourite: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  heart: { width: 20, height: 20 },
  invitation: { gap: 10, padding: 12, borderRadius: radius.field, backgroundColor: Colors.tutu },
  invitationText: {
    flex: 1,
    fontSize: font.small,
    fontWeight: 'bold',
    color: Colors.textBlack,
  },
  verdicts: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  inset: { marginHorizontal: 30 },
  verdict: {
    width: '40%',
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: Colors.gray66,
  },
  chosen: { backgroundColor: Colors.gray44 },
  chosenText: { fontWeight: 'bold', color: Colors.white },
  otherText: { color: quietText },
});
