import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { KeyboardScroll } from '@/features/auth/shared/KeyboardScroll';
import {
  card,
  ground,
  hairline,
  quietText,
  surface,
  textSize,
} from '@/features/home/sections/look';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { InputText, LoadingComponent, MainButton, Text, Touchable } from '@/ui/UiKit';

import { UserInfoConfirm } from '../contact/UserInfoConfirm';
import { useContact } from '../contact/useContact';
import { CouponEntry } from '../coupons/CouponEntry';
import { VerifyInfoCustomer } from '../guest/VerifyInfoCustomer';
import { finishedBody } from './body.rules';
import type { ConfirmBookingParams } from './entry';
import { NavbarConfirm } from './NavbarConfirm';
import { OptionBlock } from './OptionBlock';
import { Summary } from './Summary';
import { useConfirmBooking } from './useConfirmBooking';
import { useSubmitBooking } from './useSubmitBooking';

const MAX_MESSAGE = 999;
const noParams: ConfirmBookingParams = {};

/** The last look at a booking before it is made. */
export function ConfirmBooking({ route }: ScreenProps<ConfirmBookingParams>) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const booking = useConfirmBooking(route.params ?? noParams);
  const { reserve, isSending } = useSubmitBooking(booking);
  const { entry, customerId, comment, change, isLoading } = booking;
  const contact = useContact(entry, reserve);
  const { menuShopInfo } = entry.params;
  const shopNo = entry.request.shop_no;
  const remarks = entry.shop.remarks;

  useFocusEffect(
    useCallback(() => {
      const event = AnalyticsName.OnFocusScreen.ConfirmBookingScreen;
      logEvent(event, { customer_id: customerId, shop_no: shopNo });
    }, [customerId, shopNo]),
  );

  return (
    <View style={styles.screen}>
      <NavbarConfirm
        actionBack={menuShopInfo && NavigationHelper.goBack}
        paramName={AnalyticsName.ScreenBookingConfirm.btnBack}
        paramsEvent={{ customer_id: customerId }}
      />
      <KeyboardScroll
        extraSpace={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <Summary booking={booking} />
        {!customerId && (
          <VerifyInfoCustomer
            getInitParams={() => ({
              paramsConfirm: finishedBody(entry, booking.choices),
              dataConfirmBooking: entry.shop,
              fromScreen: entry.params.fromScreen,
            })}
          />
        )}
        {contact.isAsked && <UserInfoConfirm block={contact} />}
        <CouponEntry booking={booking} />
        {!menuShopInfo && <OptionBlock booking={booking} />}

        <Text accessibilityRole="header" style={styles.heading}>
          {t('ConfirmBooking.titlePrecautions')}
        </Text>
        {!!remarks && (
          <View style={styles.remarks}>
            <HtmlText html={remarks} textStyle={styles.remarksText} />
          </View>
        )}

        <Text style={styles.heading}>{t('ConfirmBooking.contact_store')}</Text>
        <View style={styles.message}>
          <InputText
            accessibilityLabel={t('ConfirmBooking.contact_store')}
            multiline
            maxLength={MAX_MESSAGE}
            value={comment}
            onChangeText={(text) => change({ comment: text })}
            style={styles.messageText}
          />
        </View>
      </KeyboardScroll>

      <View style={[styles.footer, { paddingBottom: Math.max(bottom, 12) }]}>
        <Text style={styles.notice}>{t('ConfirmBooking.notification')}</Text>
        {customerId ? (
          <MainButton
            label={t('ConfirmBooking.make_reservation')}
            loading={isSending}
            disable={contact.isIncomplete}
            onPress={contact.reserve}
            eventName={AnalyticsName.ConfirmBooking}
            eventParam={{ customer_id: customerId, shop_no: shopNo }}
            style={styles.button}
            labelStyle={styles.loginText}
          />
        ) : (
          <Touchable onPress={() => reserve()} style={[styles.button, styles.login]}>
            <Text style={styles.loginText}>ログインして予約する</Text>
            <Text style={styles.loginNote}>(アプリ会員価格)</Text>
          </Touchable>
        )}
      </View>
      {isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingBottom: 20 },
  heading: {
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
    fontSize: textSize(16),
    fontWeight: 'bold',
  },
  remarks: { ...card, padding: 16 },
  remarksText: { fontSize: textSize(13) },
  message: {
    height: scale(110),
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.lightGray, Colors.shuttleGray),
    // Like every field to type in, in both themes.
    backgroundColor: Colors.white,
  },
  messageText: { flex: 1, textAlignVertical: 'top', fontSize: textSize(15) },
  footer: {
    paddingTop: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  notice: {
    marginBottom: 10,
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(17),
    color: quietText,
  },
  button: { width: '100%', minHeight: 50, borderRadius: 25 },
  login: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    backgroundColor: Colors.persimmon,
  },
  loginText: { fontSize: textSize(16), fontWeight: 'bold', color: Colors.white },
  loginNote: { fontSize: textSize(12), color: Colors.white },
});
