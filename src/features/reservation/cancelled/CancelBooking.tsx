import { Image, ScrollView, View } from 'react-native';

import { getListShopNear } from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectReservationDetail } from '@/data/store/selectors';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { openOutside } from '@/data/util/webPages';
import { ReservationFacts } from '@/features/reservation/detail/Fact';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { accentText, card, ground, quietText } from '@/ui/look';
import { NavbarConfirm, toTabs } from '@/ui/NavbarConfirm';
import { MainButton, LoadingComponent, Retry, Text, Touchable } from '@/ui/UiKit';
import { useBackKey } from '@/ui/useBackKey';

import { bookAgain, type CancelBookingParams } from './bookAgain';
import { NearShop } from './NearShop';

/** After a cancellation: what was cancelled, and how to come again. */
export function CancelBooking({ route }: ScreenProps<CancelBookingParams>) {
  const styles = useStyles(sheet);
  const cancelled = route.params ?? {};
  const { dataConfirmBooking: shop = {}, therapistName = '', targetDateTime = '' } = cancelled;
  const customerId = useAppSelector((state) => getCustomerID(state.auth));
  const code = useAppSelector(selectReservationDetail).reservations?.[0]?.reservation_code;
  const { zip, shop_id: shopNo } = shop;
  const near = useRead(`${zip} ${shopNo}`, () => listOf(getListShopNear(zip, shopNo)));
  const shops = near.data?.filter((entry) => entry?.Shop) ?? [];

  useBackKey(toTabs);

  return (
    <View style={styles.screen}>
      <NavbarConfirm label={t('CancelBooking.back')} />
      <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('CancelBooking.done')}
          </Text>
          <View style={styles.rule} />
          <Text style={styles.shop}>{t('CancelBooking.shop', { name: shop.shop_name, code })}</Text>
          <ReservationFacts
            persons={cancelled.numberOfCustomers}
            start={targetDateTime}
            length={`${cancelled.totalTreatmentMinutes ?? ''}分`}
            therapist={therapistName}
          />
        </View>

        <MainButton
          label={t('CancelBooking.cancelButton')}
          onPress={() => bookAgain(cancelled)}
          style={styles.again}
          labelStyle={styles.againLabel}
        />
        {!!shop.tel && (
          <View style={styles.phone}>
            <Text style={styles.phoneLabel}>{t('CancelBooking.tel')}</Text>
            <Touchable
              accessibilityRole="link"
              onPress={() => openOutside(`tel:${shop.tel}`)}
              style={styles.call}
            >
              <Image source={Images.IC_TEL} tintColor={Colors.persimmon} style={styles.phoneIcon} />
              <Text style={styles.number}>{shop.tel}</Text>
            </Touchable>
          </View>
        )}

        {(shops.length > 0 || near.status === 'error') && (
          <View style={styles.near}>
            <Text accessibilityRole="header" style={styles.heading}>
              {t('CancelBooking.title')}
            </Text>
            {near.status === 'error' && <Retry onPress={near.reload} />}
            {shops.map((entry, index) => (
              <NearShop key={index} entry={entry} customerId={customerId} />
            ))}
          </View>
        )}
      </ScrollView>
      {near.status === 'loading' && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  card: { ...card, marginTop: 16, padding: 16, gap: 12 },
  title: { textAlign: 'center', fontSize: textSize(20), fontWeight: 'bold' },
  rule: {
    alignSelf: 'center',
    width: 56,
    height: 3,
    borderRadius: 2,
    backgroundColor: Colors.persimmon,
  },
  shop: { textAlign: 'center', fontSize: textSize(13), lineHeight: textSize(20), color: quietText },
  again: { minHeight: 50, marginTop: 20, marginHorizontal: 16 },
  againLabel: { fontSize: textSize(15) },
  phone: { alignItems: 'center', marginTop: 20 },
  phoneLabel: { fontSize: textSize(13), color: quietText },
  call: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  phoneIcon: { width: 20, height: 20 },
  number: { fontSize: textSize(17), fontWeight: 'bold', color: accentText },
  near: { ...card, marginTop: 20, paddingHorizontal: 16, paddingTop: 16 },
  heading: { marginBottom: 12, fontSize: textSize(17), fontWeight: 'bold' },
});
