import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { View, type ScrollView } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { BookingParams } from '@/types/bookingRequest';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { KeyboardBar } from '@/ui/KeyboardBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { card, field, ground } from '@/ui/look';
import { NavbarConfirm } from '@/ui/NavbarConfirm';
import { LoadingComponent, Retry, Text, InputText as TextField } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';

import { useContact } from '../contact/useContact';
import { UserInfoConfirm } from '../contact/UserInfoConfirm';
import { CouponEntry } from '../coupons/CouponEntry';
import { VerifyInfoCustomer } from '../guest/VerifyInfoCustomer';
import { finishedBody } from './body.rules';
import { Footer } from './Footer';
import { OptionBlock } from './OptionBlock';
import { Summary } from './Summary';
import { useConfirmBooking } from './useConfirmBooking';
import { useSubmitBooking } from './useSubmitBooking';

const MAX_MESSAGE = 999;
const MESSAGE = 'message-to-shop';
const noParams: BookingParams = {};

export function ConfirmBooking({ route: { params = noParams } }: ScreenProps<BookingParams>) {
  return <Confirmation key={useParamsKey(params)} params={params} />;
}

/** The last look at a booking before it is made. */
function Confirmation({ params }: { params: BookingParams }) {
  const styles = useStyles(sheet);
  const booking = useConfirmBooking(params);
  const { reserve, isSending } = useSubmitBooking(booking);
  const { entry, customerId, choices, change, isLoading, isSettled } = booking;
  const contact = useContact(entry, reserve);
  const { menuShopInfo } = entry.params;
  const shopNo = entry.request.shop_no;
  const remarks = entry.shop.remarks;
  const hasNoFacts = booking.shopRead.status === 'error';

  useFocusEffect(
    useCallback(() => {
      const event = AnalyticsName.OnFocusScreen.ConfirmBookingScreen;
      logEvent(event, { customer_id: customerId, shop_no: shopNo });
    }, [customerId, shopNo]),
  );

  // The reserve button is always in sight; what is wrong above it may not be.
  const page = useRef<ScrollView>(null);
  const restTop = useRef(0);
  const contactTop = useRef(0);
  const { errors } = contact;
  const showContact = useCallback(
    () => page.current?.scrollTo({ y: restTop.current + contactTop.current }),
    [],
  );
  useEffect(() => {
    if (Object.keys(errors).length > 0) showContact();
  }, [errors, showContact]);

  const footer = {
    customerId,
    shopNo,
    isSending,
    onMissing: contact.isIncomplete ? showContact : undefined,
    onPress: customerId ? contact.reserve : () => reserve(),
  };

  return (
    <View style={styles.screen}>
      <NavbarConfirm
        actionBack={menuShopInfo && NavigationHelper.goBack}
        paramName={AnalyticsName.ScreenBookingConfirm.btnBack}
        paramsEvent={{ customer_id: customerId }}
      />
      <KeyboardScroll
        ref={page}
        extraSpace={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <Summary booking={booking} />
        <View
          onLayout={({ nativeEvent }) => {
            restTop.current = nativeEvent.layout.y;
          }}
          style={!isSettled && styles.waiting}
        >
          {!customerId && (
            <VerifyInfoCustomer
              getInitParams={() => {
                booking.keepForNext();
                return {
                  paramsConfirm: finishedBody(entry, choices),
                  dataConfirmBooking: entry.shop,
                  fromScreen: entry.params.fromScreen,
                };
              }}
            />
          )}
          {contact.isAsked && (
            <View
              onLayout={({ nativeEvent }) => {
                contactTop.current = nativeEvent.layout.y;
              }}
            >
              <UserInfoConfirm block={contact} />
            </View>
          )}
          <CouponEntry booking={booking} />
          {!menuShopInfo && <OptionBlock booking={booking} />}

          {(!!remarks || hasNoFacts) && (
            <Text accessibilityRole="header" style={styles.heading}>
              {t('ConfirmBooking.titlePrecautions')}
            </Text>
          )}
          {!!remarks && (
            <View style={styles.remarks}>
              <HtmlText html={remarks} textStyle={styles.remarksText} />
            </View>
          )}
          {hasNoFacts && <Retry onPress={booking.shopRead.reload} style={styles.failed} />}

          <Text style={styles.heading}>{t('ConfirmBooking.contact_store')}</Text>
          <View style={styles.message}>
            <TextField
              accessibilityLabel={t('ConfirmBooking.contact_store')}
              inputAccessoryViewID={MESSAGE}
              multiline
              maxLength={MAX_MESSAGE}
              value={choices.comment}
              onChangeText={(text) => change({ comment: text })}
              style={styles.messageText}
            />
          </View>
        </View>
      </KeyboardScroll>
      <KeyboardBar id={MESSAGE}>
        <Footer {...footer} />
      </KeyboardBar>
      <Footer {...footer} />
      {isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingBottom: 20 },
  // Seen when it no longer changes its height.
  waiting: { opacity: 0 },
  heading: {
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
    fontSize: textSize(17),
    fontWeight: 'bold',
  },
  remarks: { ...card, padding: 16 },
  failed: { marginHorizontal: 16 },
  remarksText: { fontSize: textSize(13) },
  message: {
    height: scale(110),
    marginHorizontal: 16,
    padding: 12,
    ...field,
  },
  messageText: { flex: 1, textAlignVertical: 'top', fontSize: textSize(15) },
});
