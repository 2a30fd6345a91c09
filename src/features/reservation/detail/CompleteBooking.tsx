import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { View, type ScrollView } from 'react-native';

import type { CouponList } from '@/data/booking/coupons';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectBookingConfig } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { showFullModal } from '@/data/util/popups';
import { CustomerNameBooking } from '@/features/reservation/cards/CustomerNameBooking';
import { MenuScreen } from '@/features/reservation/menu/MenuScreen';
import { MenuShopComplete } from '@/features/reservation/menu/MenuShopComplete';
import { DetailCompleteBooking } from '@/features/reservation/requests/DetailCompleteBooking';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { font, ground } from '@/ui/look';
import { LoadingComponent, LoadState, Text } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';
import { useBackKey } from '@/ui/useBackKey';

import { CouponChange } from '../change/CouponChange';
import { ModalModifyBooking } from '../change/ModalModifyBooking';
import { BookingExtend } from '../extension/BookingExtend';
import { CompleteBookingHeader, type OpenedFrom } from './CompleteBookingHeader';
import { DescriptionBooking } from './DescriptionBooking';
import { leaveToReserveTab } from './leave';
import { isOfferBound, type Reservation } from './reservation.rules';
import { ReservationDetail } from './ReservationDetail';
import { PageScrollContext, type SectionKey, SectionsComponent } from './sections';
import { type BookingOrigin, useCancelReservation } from './useCancelReservation';
import { useReservation } from './useReservation';
import { useSurveyPopups } from './useSurveyPopups';

export interface CompleteBookingParams extends OpenedFrom, BookingOrigin {
  reservationsID: { id?: Id };
  shopNo: Id;
  /** Right after the booking: "create_booking", or "guest_booking", after which nothing is offered. */
  from: string;
  showExtendPremium: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CompleteBooking: CompleteBookingParams;
  }
}

/** One reservation in full: after it was made, and whenever it is opened later. */
export function CompleteBooking({ route }: ScreenProps<CompleteBookingParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? {};
  const { reservationsID, shopNo, flagShowListShop, fromScreen, showExtendPremium, ...from } =
    params;
  const id = reservationsID?.id;
  const customerId = useAppSelector((state) => getCustomerID(state.auth));
  const loaded = useReservation(reservationsID);
  const { reservation, hasBegun, hasFailed, isLoading } = loaded;
  const hasOffers = useAppSelector((state) =>
    isTrue(selectBookingConfig(state).is_show_popup_extend),
  );
  const isFresh = from.from === 'create_booking';
  const isUnread = hasFailed && !isLoading;
  // Said also while the page can't be read.
  const done = loaded.hasChanged
    ? t('completeBooking.changed')
    : from.from && t('completeBooking.confirmBooking');
  const isExtendable = isFresh && hasOffers && !!reservation && !isOfferBound(reservation);
  const showPopupSurvey = useSurveyPopups(isFresh && !!reservation && !isExtendable);
  // Also when the page had to give way to a failed read meanwhile. Whoever changes or cancels the
  // reservation has answered an offer that comes later.
  const [isOfferOver, setOfferOver] = useState(false);
  const instead = (act: (reservation: Reservation) => void) => (of: Reservation) => {
    setOfferOver(true);
    act(of);
  };
  const onCancel = useCancelReservation(id, { flagShowListShop, fromScreen }, loaded);

  useFocusEffect(
    useCallback(() => {
      logEvent(AnalyticsName.OnFocusScreen.CompleteBookingScreen, {
        customer_id: customerId,
        shop_no: shopNo,
        reservation_id: String(id ?? ''),
      });
    }, [customerId, shopNo, id]),
  );

  // Never back into the booking that is done.
  useBackKey(leaveToReserveTab);

  const scroll = useRef<ScrollView>(null);
  const scrollY = useAnimatedNumber(0);
  const page = useMemo(() => {
    const sections: Partial<Record<SectionKey, View | null>> = {};
    const scrollToY = (y: number) => scroll.current?.scrollTo({ y, animated: true });
    return {
      scrollToTop: () => scrollToY(0),
      // Measured now: no browser tells when a section moves because one above it has grown.
      scrollToSection: (key: SectionKey) => sections[key]?.measure((_, y) => scrollToY(y)),
      setSection: (key: SectionKey, view: View | null) => void (sections[key] = view),
    };
  }, []);

  const gotoModifyBookingScreen = () =>
    NavigationHelper.navigate('ModifyBooking', {
      reservationsID,
      productIdPremiumMattress: loaded.productIdPremiumMattress,
    });

  const [coupons, setCoupons] = useState<CouponList>();
  const onModify = (changed: Reservation) =>
    showFullModal(
      <ModalModifyBooking
        reservation={changed}
        gotoModifyBookingScreen={gotoModifyBookingScreen}
        onChangeCoupons={setCoupons}
      />,
      () => undefined,
    );

  return (
    <View style={styles.screen}>
      <CompleteBookingHeader
        reservation={reservation}
        scrollY={scrollY}
        goBackHistoryBooking={from.goBackHistoryBooking}
        reservationIncome={from.reservationIncome}
        goBack={from.goBack}
      />
      {reservation ? (
        <PageScrollContext value={page}>
          <KeyboardScroll
            ref={scroll}
            keyboardShouldPersistTaps="handled"
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => scrollY.setValue(nativeEvent.contentOffset.y)}
            contentContainerStyle={{ paddingBottom: 24 }}
          >
            <ReservationDetail
              reservation={reservation}
              disable={hasBegun}
              onModify={instead(onModify)}
              onCancel={instead(onCancel)}
            />
            <SectionsComponent />
            {loaded.hasShopMenus ? (
              <MenuShopComplete loaded={loaded} reservation={reservation} isFresh={isFresh} />
            ) : (
              <MenuScreen loaded={loaded} reservation={reservation} />
            )}
            <CustomerNameBooking
              reservation={reservation}
              disable={hasBegun}
              callbackCompleteBooking={loaded.callbackCompleteBooking}
            />
            <DetailCompleteBooking reservation={reservation} loaded={loaded} />
            <DescriptionBooking shop={reservation.shop} />
          </KeyboardScroll>
        </PageScrollContext>
      ) : (
        <>
          {!!done && (
            <Text accessibilityRole="header" style={styles.done}>
              {done}
            </Text>
          )}
          <LoadState status={isUnread ? 'error' : 'loading'} onRetry={loaded.reload} />
        </>
      )}
      {isExtendable && (
        <BookingExtend
          reservation={reservation}
          reservationID={id ?? ''}
          showExtendPremium={showExtendPremium}
          callbackCompleteBooking={loaded.callbackCompleteBooking}
          isOver={isOfferOver}
          onOver={() => setOfferOver(true)}
          showPopupSurvey={showPopupSurvey}
        />
      )}
      {coupons && reservation && (
        <CouponChange
          reservation={reservation}
          list={coupons}
          onClose={() => setCoupons(undefined)}
        />
      )}
      {isLoading && !!reservation && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  done: { marginTop: 32, textAlign: 'center', fontSize: font.title, fontWeight: 'bold' },
});
