import { useEffect, useState } from 'react';
import { Animated, ScrollView, useWindowDimensions, View } from 'react-native';

import { getCoupons } from '@/data/api/coupons';
import { useRead } from '@/data/requests/useRead';
import { updateCouponData } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { heightPercentageToDP, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CouponListEntry } from '@/types/coupon';
import { PageArrow, PageDots } from '@/ui/EndlessPages';
import { accentText, font, ground, TARGET } from '@/ui/look';
import { NoCoupon } from '@/ui/NoCoupon';
import { RefreshControl } from '@/ui/RefreshControl';
import { LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';
import { useEndlessPages } from '@/ui/useEndlessPages';

import { CouponCard } from './CouponCard';
import { ModalCoupon } from './ModalCoupon';

const NONE: CouponListEntry[] = [];

/** The customer's coupons as cards to leaf through. */
export function CouponScreen() {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const customer = useAppSelector(({ auth }) => String(getCustomerID(auth)));
  const coupons = useAppSelector(({ stack }) => stack.couponData) ?? NONE;
  const { status, isRefreshing, reload } = useRead(customer, async () => {
    const list = await listOf(getCoupons());
    if (list) dispatch(updateCouponData(list));
    return list;
  });
  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);
  const [hasTerms, setTerms] = useState(false);

  return (
    <View style={styles.screen}>
      <NavBar title={t('Coupon.coupon')} />
      <ScrollView
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={reload} />}
        contentContainerStyle={styles.content}
      >
        <LoadState
          status={coupons.length > 0 ? 'ready' : status}
          onRetry={reload}
          empty={
            <NoCoupon
              title={t('Coupon.currently_available')}
              title2={t('Coupon.there_are_noCoupons')}
              underTitle={t('Coupon.please_wait')}
            />
          }
        >
          <Cards coupons={coupons} isGuest={!customer} />
          <Touchable onPress={() => setTerms(true)} style={styles.terms}>
            <Text style={styles.termsLabel}>{t('Coupon.termsUse')}</Text>
          </Touchable>
        </LoadState>
      </ScrollView>
      <ModalCoupon modalVisible={hasTerms} setModalVisible={setTerms} />
    </View>
  );
}

const CLOSED = Math.max(TARGET, scale(44));

function Cards({ coupons, isGuest }: { coupons: CouponListEntry[]; isGuest: boolean }) {
  const { width } = useWindowDimensions();
  const { list, index, show, scrollProps } = useEndlessPages(coupons.length, width, false);
  const [isExpanded, setExpanded] = useState(false);
  const [isCurved, setCurved] = useState(true);
  const panel = useAnimatedNumber(CLOSED);

  const toggle = () => {
    setExpanded(!isExpanded);
    if (!isExpanded) setCurved(false);
    Animated.timing(panel, {
      toValue: isExpanded ? CLOSED : 1000,
      duration: 700,
      useNativeDriver: false,
    }).start(({ finished }) => finished && isExpanded && setCurved(true));
  };
  const arrow = { inset: 8, height: heightPercentageToDP(40) };
  const places = [coupons.length - 1, ...coupons.keys(), 0];

  return (
    <View>
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        scrollEnabled={!isExpanded}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        {...scrollProps}
      >
        {places.map((place, page) => (
          <View key={page} aria-hidden={page !== index + 1} style={{ width, alignItems: 'center' }}>
            <CouponCard
              coupon={coupons[place]}
              isGuest={isGuest}
              isCurrent={Number(coupons[place].PosRewardItem?.sort_order_coupon) === index + 1}
              isExpanded={isExpanded}
              isCurved={isCurved}
              panel={panel}
              onToggle={toggle}
            />
          </View>
        ))}
      </ScrollView>
      {!isExpanded && (
        <>
          <PageArrow
            {...arrow}
            side="left"
            label={t('Coupon.previous')}
            onPress={() => show(index - 1)}
          />
          <PageArrow
            {...arrow}
            side="right"
            label={t('Coupon.next')}
            onPress={() => show(index + 1)}
          />
          <PageDots count={coupons.length} index={index} />
        </>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { flexGrow: 1, paddingVertical: 16 },
  terms: { minHeight: TARGET, alignSelf: 'center', justifyContent: 'center', marginTop: 8 },
  termsLabel: { fontSize: font.body, color: accentText, textDecorationLine: 'underline' },
});
