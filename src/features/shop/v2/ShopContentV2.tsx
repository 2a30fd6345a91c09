import { ScrollView, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { floatsRanking, RankingBanner } from '@/features/therapist/ranking/RankingBanner';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, radius } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { LoadingComponent, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { shownPhotos } from '../page/shopPage.rules';
import type { ShopPageProps } from '../page/useShopPage';
import { ReservationWaitingComponent } from '../waiting/ReservationWaitingComponent';
import { AvailableTherapistList } from './AvailableTherapistList';
import { PhotoCarousel } from './PhotoCarousel';
import { ShopHeading } from './ShopHeading';
import { ShopInformation } from './ShopInformation';
import { ShopNotes } from './ShopNotes';
import { ShopSkeleton } from './ShopSkeleton';
import { useShopContentV2 } from './useShopContentV2';

const events = AnalyticsName.ShopDetailV2;

/** A shop: its photos, hours and therapists, and the two ways to book there. */
export const ShopContentV2 = (props: ShopPageProps) => (
  <Page key={props.route.params?.shop_no_detail} {...props} />
);

function Page(props: ShopPageProps) {
  const styles = useStyles(sheet);
  const content = useShopContentV2(props);
  const { shop, id, hasTimes, waiting, isWaitingUnread } = content.data;
  const flags = useAppSelector(selectHighload);
  const isFloating = floatsRanking(flags);

  return (
    <View style={styles.screen}>
      <NavBar
        title={shop.shop_name}
        customBackAction={content.goBack}
        eventName={AnalyticsName.ShopDetailScreen.backShopDetail}
        eventParam={{ customer_id: content.customerId }}
      />
      {content.status === 'loading' && <ShopSkeleton />}
      {content.status === 'failed' && <LoadState status="error" onRetry={content.reload} />}
      {content.status === 'ready' && (
        <>
          <ScrollView
            showsVerticalScrollIndicator={false}
            // The page's own overlay shows that it loads.
            refreshControl={<RefreshControl refreshing={false} onRefresh={content.refresh} />}
          >
            <PhotoCarousel photos={shownPhotos(shop)} />
            <ShopHeading
              shop={shop}
              onPressFavourite={content.toggleFavourite}
              onPressMap={content.openMap}
            />
            <ReservationWaitingComponent
              look="band"
              item={waiting}
              onRetry={isWaitingUnread ? content.refresh : undefined}
              customer_id={content.customerId}
              guard={content.book}
              {...content.waitingRecords()}
            />
            <ShopInformation shop={shop} shopNo={content.shopNo} onPressPhone={content.call} />
            <ShopNotes remarks={shop.remarks} />
            <AvailableTherapistList
              shopId={id}
              shopNo={content.shopNo}
              findShop={!id && hasTimes === false ? content.refresh : undefined}
              goToWeekCalendar={content.goToWeekCalendarTherapist}
              openDay={content.bookOnDay}
            />
            {isFloating ? (
              <View style={styles.foot} />
            ) : (
              <View style={styles.banner}>
                <RankingBanner onPress={content.onPressToRankingByShop} />
              </View>
            )}
          </ScrollView>
          {isFloating && isTrue(flags.flag_display_therapist_ranking) && (
            <RankingBanner onPress={content.onPressToRankingByShop} />
          )}
          <View style={styles.bar}>
            <Touchable
              once
              onPress={content.bookToday}
              eventName={events.reserve_today_shop}
              style={styles.button}
            >
              <Text style={styles.buttonText}>{t('ShopDetail.reservation_today')}</Text>
            </Touchable>
            <Touchable
              once
              onPress={content.bookOnCalendar}
              eventName={events.reserve_specified_shop}
              style={styles.button}
            >
              <Text style={styles.buttonText}>{t('ShopDetail.reservation_by_date_time')}</Text>
            </Touchable>
          </View>
        </>
      )}
      {content.isLoading && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  banner: { marginHorizontal: scale(16), marginVertical: 12 },
  foot: { height: 20 },
  bar: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: page,
    ...GlobalStyles.shadowAround,
  },
  button: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(17), fontWeight: 'bold', color: Colors.white },
});
