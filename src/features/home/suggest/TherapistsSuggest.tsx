import { memo } from 'react';
import { FlatList, View } from 'react-native';

import { therapistCalendar } from '@/data/booking/weekCalendar';
import { openWeekCalendarOfTab } from '@/data/destinations';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectTherapistsSuggest } from '@/data/store/selectors';
import { TherapistPhoto } from '@/features/therapist/TherapistPhoto';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { SuggestedTherapist } from '@/types/therapist';
import { card, font, quietText, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';

const EVENTS = AnalyticsName.ShopDetailAction.TherapistsSuggest;

/** Therapists whom many customers liked. */
export function TherapistsSuggest() {
  const styles = useStyles(sheet);
  const therapists = useAppSelector(selectTherapistsSuggest);
  if (therapists.length === 0) return null;
  return (
    <View style={styles.section}>
      <HeaderComponent
        title={t('SuggestedTherapists.title')}
        image={Images.IC_BOOKMARK_THERAPIST}
      />
      <FlatList
        horizontal
        data={therapists}
        keyExtractor={({ id, therapist_id }) => String(id ?? therapist_id)}
        showsHorizontalScrollIndicator={false}
        initialNumToRender={4}
        renderItem={({ item }) => <ItemTherapist therapist={item} />}
        contentContainerStyle={styles.row}
      />
    </View>
  );
}

const ItemTherapist = memo(function ItemTherapist({
  therapist,
}: {
  therapist: SuggestedTherapist;
}) {
  const styles = useStyles(sheet);
  const { therapist_id, therapist_name: name = '', shop_no = '', mst_shop_id } = therapist;

  const navigateToCalendarShop = () =>
    openWeekCalendarOfTab(
      therapistCalendar(
        {
          therapist_id,
          therapist_name: name,
          shopId: mst_shop_id,
          shopNo: shop_no,
          businessStartTime: therapist.shop_business_start_time,
          record: therapist,
        },
        { eventTrackingType: EVENTS.tpMatchNominationComplete },
      ),
    );

  return (
    <View style={styles.card}>
      <TherapistPhoto
        therapist={therapist}
        shopId={mst_shop_id}
        shopNo={shop_no}
        size={72}
        unknown="empty"
        eventName={EVENTS.topMatchTpcardOpen}
        bookingSource="tp_match"
      />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text numberOfLines={1} style={styles.shop}>
        {therapist.shop_name}
      </Text>
      <Touchable
        accessibilityLabel={`${name} ${t('SuggestedTherapists.book')}`}
        onPress={navigateToCalendarShop}
        eventName={EVENTS.tpMatchNomination}
        eventParam={{ therapist_id }}
        style={styles.book}
      >
        <View style={styles.button}>
          <Text adjustsFontSizeToFit numberOfLines={1} style={styles.buttonText}>
            {t('SuggestedTherapists.book')}
          </Text>
        </View>
      </Touchable>
    </View>
  );
});

const sheet = createDynamicStyle({
  section: { gap: 10 },
  row: { gap: 12, paddingHorizontal: 16 },
  card: {
    ...card,
    width: 132,
    alignItems: 'center',
    gap: 4,
    marginHorizontal: 0,
    paddingTop: 14,
    paddingHorizontal: 10,
    paddingBottom: 6,
  },
  name: { marginTop: 4, fontSize: font.body, fontWeight: 'bold' },
  shop: { fontSize: font.note, color: quietText },
  book: { alignSelf: 'stretch', minHeight: TARGET, justifyContent: 'center' },
  button: {
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: font.small, fontWeight: 'bold', color: Colors.white },
});
