import { memo } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FavoriteTherapistSlot } from '@/types/therapist';
import { fingerHigh, font, hairline, linkText, quietText, radius, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { Heart } from '../Heart';
import { NominatedTag } from '../NominatedTag';
import { TherapistPhoto } from '../TherapistPhoto';
import { askForNomination, openCalendarWith } from './booking';

/** A favourite in one line, to be booked on the calendar. */
export const ItemTherapist = memo(function ItemTherapist({
  therapist,
}: {
  therapist: FavoriteTherapistSlot;
}) {
  const styles = useStyles(sheet);
  const hasCalendar = useAppSelector((state) =>
    isTrue(selectHighload(state).flag_display_all_therapist_favorite),
  );
  const { therapist_name: name, mst_shop_id, shop_no, shop_name, fee } = therapist;
  return (
    <View style={styles.row}>
      <TherapistPhoto
        therapist={therapist}
        shopId={mst_shop_id}
        shopNo={shop_no}
        size={52}
        openCalendar={() =>
          openCalendarWith(therapist, {
            eventTrackingType: AnalyticsName.ModalInfoTherapist.complete_res_from_tp_card_calendar,
          })
        }
      />
      <View style={styles.texts}>
        {!!therapist.nomination_type && <NominatedTag />}
        <Touchable
          accessibilityRole="link"
          onPress={() =>
            askForNomination(therapist, () => openCalendarWith(therapist, { ofShop: true }))
          }
          style={styles.person}
        >
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </Touchable>
        <Text numberOfLines={1} style={styles.shop}>
          {shop_name}
        </Text>
      </View>
      <View style={styles.side}>
        <Text numberOfLines={1} style={styles.fee}>
          {t('FavouriteTherapists.fee', { fee: fee ?? 0 })}
        </Text>
        <View style={styles.controls}>
          {hasCalendar && (
            <Touchable
              accessibilityLabel={t('FavouriteTherapists.onCalendar', { name })}
              onPress={() => openCalendarWith(therapist)}
              style={styles.control}
            >
              <View style={styles.calendar}>
                <Icon name="calendar" size={18} color={Colors.white} />
              </View>
            </Touchable>
          )}
          <Heart therapist={therapist} shopId={mst_shop_id} size={26} />
        </View>
      </View>
    </View>
  );
});

const sheet = createDynamicStyle({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  texts: { flex: 1, gap: 2 },
  person: fingerHigh(24),
  name: {
    fontSize: textSize(17),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: linkText,
  },
  shop: { fontSize: font.small, color: quietText },
  side: { alignItems: 'flex-end' },
  fee: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: hairline,
    fontSize: font.note,
  },
  controls: { flexDirection: 'row' },
  control: { width: TARGET, height: TARGET, alignItems: 'center', justifyContent: 'center' },
  calendar: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: Colors.persimmon,
  },
});
