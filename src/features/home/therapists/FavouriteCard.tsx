import { memo } from 'react';
import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { comingTimes, hasSameTimes } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { useClock } from '@/data/util/useClock';
import { feeText } from '@/features/therapist/favourites/booking';
import { NominatedTag } from '@/features/therapist/NominatedTag';
import { TherapistPhoto } from '@/features/therapist/TherapistPhoto';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FavoriteTherapistSlot } from '@/types/therapist';
import { accentText, card, font, linkText, quietText, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { cellsOf } from '../shops/shopCard.rules';
import { useFavouriteBooking } from './useFavouriteBooking';

const { Favorite } = AnalyticsName;
const OTHER_TIMES = t('FavouriteTherapists.otherTimes');

function spoken(time: string | undefined): string {
  if (!time) return t('TopScreen.noTimes');
  return t(time === OTHER_TIMES ? 'TopScreen.furtherTimes' : 'TopScreen.bookAt', { time });
}

export const CARD_WIDTH = widthPercentageToDP(65);

/** A favourite with the next times at their shop, each of which begins a booking. */
export const FavouriteCard = memo(function FavouriteCard({
  therapist,
}: {
  therapist: FavoriteTherapistSlot;
}) {
  const styles = useStyles(sheet);
  const booking = useFavouriteBooking(therapist);
  const withModal = useAppSelector(({ stack }) =>
    isTrue(stack.flagHighLoad?.type_customer_content_variations),
  );
  const hasCalendar = useAppSelector((state) =>
    isTrue(selectHighload(state).flag_display_all_therapist_favorite),
  );
  const date = useAppSelector(({ stack }) => stack.paramsLoadHome.target_date);
  const isAnswered = useAppSelector(
    ({ stack: { searchOfTPFavorite: asked, paramsLoadHome } }) =>
      !asked || hasSameTimes(asked, paramsLoadHome),
  );
  useClock();
  const cells = cellsOf(isAnswered ? comingTimes(therapist.time, date) : []);
  const { therapist_name: name, shop_no, shop_name, mst_shop_id } = therapist;
  const eventParam = { shop_no };
  const timeEvent = (time: string | undefined) =>
    withModal
      ? Favorite.top_nomination_time_cart
      : time === OTHER_TIMES
        ? Favorite.g3_click_reserve_t_nom
        : Favorite.top_nomination_time;

  const openCalendar = {
    onPress: booking.askForCalendar,
    eventName: Favorite.topNomination,
    eventParam,
  };

  return (
    <Touchable {...openCalendar} isGround style={styles.card}>
      <View style={styles.person}>
        <TherapistPhoto
          therapist={therapist}
          shopId={mst_shop_id}
          shopNo={shop_no}
          size={60}
          openCalendar={booking.openCalendarFromCard}
          eventName={Favorite.topFavoriteTPCard}
        />
        <View style={styles.texts}>
          {therapist.nomination_type ? <NominatedTag /> : <View style={styles.noTag} />}
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={styles.fee}>
            {t('FavouriteTherapists.personalFee', { fee: feeText(therapist) })}
          </Text>
        </View>
      </View>
      <Touchable {...openCalendar} accessibilityLabel={`${name} ${shop_name}`}>
        <Text numberOfLines={1} style={styles.shop}>
          {shop_name}
        </Text>
      </Touchable>
      {cells.length === 0 ? (
        <Touchable onPress={booking.askForCalendar} style={styles.noTime}>
          <Text style={styles.noTimeText}>{t('TopScreen.click_to_here_check_reservation')}</Text>
        </Touchable>
      ) : (
        <View style={styles.times}>
          {cells.map((time, index) => (
            <Touchable
              key={index}
              accessibilityLabel={`${spoken(time)} ${name}`}
              onPress={() => {
                if (!time) return;
                if (withModal) booking.openModal(time);
                else if (time === OTHER_TIMES) booking.askForCalendar();
                else booking.askForTime(time);
              }}
              eventName={timeEvent(time)}
              eventParam={eventParam}
              style={[styles.time, withModal && styles.open, !time && styles.none]}
            >
              <Text
                adjustsFontSizeToFit
                numberOfLines={1}
                style={[styles.timeText, withModal && styles.openText]}
              >
                {withModal ? `${time ?? ''}～` : time}
              </Text>
            </Touchable>
          ))}
        </View>
      )}
      {hasCalendar && (
        <Touchable
          onPress={booking.searchCalendar}
          eventName={Favorite.top_nomination_calendar}
          eventParam={eventParam}
          style={styles.calendar}
        >
          <Image source={Images.ICON_SEARCH} resizeMode="contain" style={styles.calendarIcon} />
          <Text style={styles.calendarText}>{t('FavouriteTherapists.calendar')}</Text>
        </Touchable>
      )}
    </Touchable>
  );
});

const sheet = createDynamicStyle({
  card: { ...card, width: CARD_WIDTH, gap: 8, marginHorizontal: 0, padding: 12 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, gap: 2 },
  noTag: { height: textSize(16) + 2 },
  name: {
    fontSize: textSize(16),
    lineHeight: textSize(22),
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: linkText,
  },
  fee: { fontSize: font.note, color: quietText },
  shop: { fontSize: font.small, lineHeight: textSize(20) },
  noTime: {
    height: 2 * TARGET + 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  noTimeText: { textAlign: 'center', fontWeight: 'bold', color: Colors.white },
  times: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  time: {
    width: (CARD_WIDTH - 2 - 24 - 16) / 3,
    height: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  none: { opacity: 0.25 },
  open: {
    borderWidth: 2,
    borderColor: Colors.persimmon,
    backgroundColor: Colors.white,
  },
  timeText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  openText: { fontWeight: 'normal', color: accentText },
  calendar: {
    height: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: TARGET / 2,
    backgroundColor: Colors.persimmon,
  },
  calendarIcon: { width: 16, height: 16, tintColor: Colors.white },
  calendarText: { fontSize: textSize(14), fontWeight: 'bold', color: Colors.white },
});
