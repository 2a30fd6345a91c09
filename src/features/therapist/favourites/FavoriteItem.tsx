import { memo } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FavoriteTherapistSlot } from '@/types/therapist';
import { card, fingerHigh, font, linkText, quietText } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import { Heart } from '../Heart';
import { NominatedTag } from '../NominatedTag';
import { TherapistPhoto } from '../TherapistPhoto';
import { askForNomination, bookToday, feeText, openCalendarWith } from './booking';

const events = AnalyticsName.ReservationAction;

interface Props {
  dataItem: FavoriteTherapistSlot;
  /** Tells the statistics where a booking has begun. */
  reserveFrom: string;
}

/** A favourite with the ways to book them. */
export const FavoriteItem = memo(function FavoriteItem({ dataItem, reserveFrom }: Props) {
  const styles = useStyles(sheet);
  const { therapist_id, therapist_name: name, mst_shop_id, shop_no, shop_name } = dataItem;
  const reserved = { shop_id: mst_shop_id, therapist_id, reserve_from: reserveFrom };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <TherapistPhoto
          therapist={dataItem}
          shopId={mst_shop_id}
          shopNo={shop_no}
          size={60}
          eventName={events.tpcard_open}
        />
        <View style={styles.texts}>
          {isTrue(dataItem.nomination_type) && <NominatedTag />}
          <Text numberOfLines={1} style={styles.shop}>
            {t('FavouriteTherapists.feeAtShop', { fee: feeText(dataItem), shop: shop_name })}
          </Text>
          <Touchable
            accessibilityRole="link"
            onPress={() => askForNomination(dataItem, () => openCalendarWith(dataItem))}
            eventName={events.therapist_name}
            eventParam={{ therapist_id }}
            style={styles.person}
          >
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </Touchable>
        </View>
        <Heart
          therapist={dataItem}
          shopId={mst_shop_id}
          events={{ on: events.therapist_favorite_on, off: events.therapist_favorite_off }}
        />
      </View>
      <View style={styles.buttons}>
        <MainButton
          label={t('ShopDetail.reservation_today')}
          accessibilityLabel={`${name} ${t('ShopDetail.reservation_today')}`}
          onPress={() => bookToday(dataItem, reserveFrom)}
          eventName={events.reserve_today}
          eventParam={reserved}
          style={styles.button}
          labelStyle={styles.label}
        />
        <MainButton
          label={t('Therapist.calendar')}
          accessibilityLabel={`${name} ${t('Therapist.calendar')}`}
          onPress={() => openCalendarWith(dataItem, { ofShop: true, forGroups: true })}
          eventName={events.reserve_specified}
          eventParam={reserved}
          style={styles.button}
          labelStyle={styles.label}
        />
      </View>
    </View>
  );
});

const sheet = createDynamicStyle({
  card: { ...card, gap: 12, padding: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 3 },
  shop: { fontSize: font.small, color: quietText },
  person: { ...fingerHigh(26), alignSelf: 'stretch' },
  name: {
    fontSize: textSize(17),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: linkText,
  },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, paddingHorizontal: 4 },
  label: { fontSize: textSize(15) },
});
