import { Animated, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Ranking } from '@/features/therapist/ranking/Ranking';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, page } from '@/ui/look';
import { Pinned } from '@/ui/Pinned';
import { RefreshControl } from '@/ui/RefreshControl';
import { Text } from '@/ui/UiKit';

import { ReservationWaitingComponent } from '../waiting/ReservationWaitingComponent';
import { ConditionBar } from './ConditionBar';
import { CustomTabBarShopDetail } from './CustomTabBarShopDetail';
import { hasPlace, hasRanking } from './information.rules';
import { LikeQuestion } from './LikeQuestion';
import { PhotoStrip } from './PhotoStrip';
import { ShopActions } from './ShopActions';
import { ShopBasics } from './ShopBasics';
import { ShopNews } from './ShopNews';
import { TimeStrip } from './TimeStrip';
import { useSections } from './useSections';
import type { ShopContentState } from './useShopContent';

/** One long page; its tabs and its free times stay in sight. */
export function ShopSections({ content }: { content: ShopContentState }) {
  const styles = useStyles(sheet);
  const { shop, id, waiting, isWaitingUnread } = content.data;
  const { condition } = content.facts;
  const isRanked = hasRanking(shop);
  const sections = useSections(isRanked);
  const { scroll } = sections;
  return (
    <Animated.ScrollView
      {...sections.page}
      showsVerticalScrollIndicator={false}
      // The page's own overlay shows that it loads.
      refreshControl={<RefreshControl refreshing={false} onRefresh={content.refresh} />}
    >
      <ShopNews shop={shop} />
      <PhotoStrip shop={shop} ref={sections.begins('section_1')} />
      <Pinned top={0} scroll={scroll} onLayout={sections.measureBar} style={styles.pinned}>
        <CustomTabBarShopDetail
          tabIndex={sections.tabIndex}
          isShowRanking={isRanked}
          onPress={sections.goTo}
        />
      </Pinned>
      <ConditionBar condition={condition} onPress={content.changeCondition} />
      <ReservationWaitingComponent
        item={waiting}
        onRetry={isWaitingUnread ? content.refresh : undefined}
        customer_id={content.customerId}
        guard={content.book}
        {...content.waitingRecords()}
      />
      <Pinned
        top={sections.barHeight}
        scroll={scroll}
        onLayout={sections.measureStrip}
        style={styles.pinned}
      >
        <TimeStrip content={content} />
      </Pinned>
      <ShopActions content={content} />
      {!content.isFavourite && <LikeQuestion content={content} />}
      {hasPlace(shop) && <ShopBasics content={content} ref={sections.begins('section_2')} />}
      {isRanked && (
        <View ref={sections.begins('section_3')} style={styles.ranking}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('ShopDetail.ranking')}
          </Text>
          <Ranking
            shop_no={content.shopNo}
            shop_id={id}
            search={{
              target_date: condition.targetDate.targetDateEN,
              reservation_start_time: condition.availableTime ?? '',
              treatment_minutes: Number(condition.coursesMinutes.treatment_minutes),
              number_of_customers: Number(condition.numberOfCustomers),
            }}
            goToWeekCalendar={content.goToWeekCalendar}
            onPressToRankingAll={content.openRanking}
          />
        </View>
      )}
    </Animated.ScrollView>
  );
}

const sheet = createDynamicStyle({
  pinned: { backgroundColor: page },
  ranking: { paddingTop: 24 },
  heading: { paddingHorizontal: 16, fontSize: font.title, fontWeight: 'bold' },
});
