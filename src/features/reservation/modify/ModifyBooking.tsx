import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { PhoneField } from '@/features/confirm/contact/PhoneField';
import { CouponButton } from '@/features/confirm/coupons/CouponButton';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { FieldMessage } from '@/ui/FieldMessage';
import { HtmlText } from '@/ui/HtmlText';
import { KeyboardBar } from '@/ui/KeyboardBar';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { card, field, font, ground, hairline, surface } from '@/ui/look';
import { NavbarConfirm } from '@/ui/NavbarConfirm';
import {
  MainButton,
  Icon,
  LoadingComponent,
  LoadState,
  Retry,
  Text,
  InputText as TextField,
} from '@/ui/UiKit';

import { ChangeCoupons } from '../ChangeCoupons';
import { ConditionRow } from './ConditionRow';
import { OptionChoice } from './OptionChoice';
import { ShopBanner } from './ShopBanner';
import { TimeRow } from './TimeRow';
import { useChangeCoupons } from './useChangeCoupons';
import { useModifyBooking, type ModifyBookingParams } from './useModifyBooking';
import { useSendChange } from './useSendChange';

const MAX_MESSAGE = 999;
const MAX_PHONE = 11;
const MESSAGE = 'message-of-change';

const noParams: Partial<ModifyBookingParams> = {};

/** Changes a reservation: its time, what was searched for, and what goes with it. */
export function ModifyBooking({ route }: ScreenProps<ModifyBookingParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? noParams;
  const booking = useModifyBooking(params);
  const { treatment, values, edit, hasMenus, courses } = booking;
  const { reservation, condition, status, reload } = treatment;
  const { isSending, submit } = useSendChange(booking, params);
  const coupons = useChangeCoupons(booking);
  const [isChoosing, setChoosing] = useState(false);

  if (!reservation || !condition || !values) {
    return (
      <View style={styles.screen}>
        <NavbarConfirm actionBack={NavigationHelper.goBack} />
        <LoadState status={status} onRetry={reload} />
      </View>
    );
  }

  const change = (
    <View style={styles.footer}>
      <MainButton
        label={t('modifyBooking.change')}
        disable={!booking.canSend}
        loading={isSending}
        onPress={() => submit()}
        eventName={AnalyticsName.CompleteReservationScreen.change}
      />
    </View>
  );
  const { remarks } = reservation.shop;

  return (
    <View style={styles.screen}>
      <NavbarConfirm actionBack={NavigationHelper.goBack} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ShopBanner shop={reservation.shop} condition={condition} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('modifyBooking.title')}
        </Text>
        <ConditionRow {...{ reservation, condition }} search={treatment.search} />
        <TimeRow treatment={treatment} />
        {courses.status === 'error' && (
          <Retry
            text={t('modifyBooking.coursesFailed')}
            onPress={courses.reload}
            style={styles.failed}
          />
        )}
        {coupons.areOffered && (
          <CouponButton
            onPress={async () => {
              if (await unlessLeft(coupons.reload())) setChoosing(true);
            }}
          />
        )}
        {coupons.failed && (
          <Retry
            text={t('ChangeReservation.couponsFailed')}
            onPress={coupons.failed.reload}
            style={styles.failed}
          />
        )}
        {!hasMenus && <OptionChoice booking={booking} />}

        <Text accessibilityRole="header" style={styles.heading}>
          {t('modifyBooking.messageToShop')}
        </Text>
        <View style={styles.message}>
          <TextField
            accessibilityLabel={t('modifyBooking.messageToShop')}
            inputAccessoryViewID={MESSAGE}
            multiline
            maxLength={MAX_MESSAGE}
            value={values.comment}
            onChangeText={(comment) => edit({ comment })}
            style={styles.messageText}
          />
        </View>

        <View style={styles.contact}>
          <Icon name="phone" size={18} color={Colors.persimmon} />
          <Text accessibilityRole="header" style={styles.contactLabel}>
            {t('modifyBooking.contactRoom')}
          </Text>
        </View>
        <View style={styles.phone}>
          <PhoneField
            label={t('modifyBooking.contactRoom')}
            placeholder=""
            value={values.phoneNo}
            isWrong={booking.hasWrongPhone}
            onChangeText={(text) => edit({ phoneNo: text.replace(/\D/g, '').slice(0, MAX_PHONE) })}
          />
          <FieldMessage>
            {booking.hasWrongPhone ? t('modifyBooking.error') : undefined}
          </FieldMessage>
        </View>

        {!!remarks && (
          <>
            <Text accessibilityRole="header" style={styles.heading}>
              {t('ConfirmBooking.titlePrecautions')}
            </Text>
            <View style={styles.remarks}>
              <HtmlText html={remarks} textStyle={styles.remarksText} />
            </View>
          </>
        )}
      </KeyboardScroll>
      <KeyboardBar id={MESSAGE}>{change}</KeyboardBar>
      {change}
      {isChoosing && coupons.change && (
        <ChangeCoupons
          change={coupons.change}
          list={coupons.list}
          items={values.coupons}
          onChoose={(chosen) => {
            edit({ coupons: chosen });
            void submit(chosen);
          }}
          onRefresh={coupons.reload}
          onClose={() => setChoosing(false)}
        />
      )}
      {booking.isLoading && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingBottom: 24 },
  title: {
    marginTop: 20,
    marginBottom: 12,
    marginHorizontal: 16,
    fontSize: font.title,
    fontWeight: 'bold',
  },
  heading: {
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
    fontSize: font.heading,
    fontWeight: 'bold',
  },
  message: { height: scale(110), marginHorizontal: 16, padding: 12, ...field },
  messageText: { flex: 1, textAlignVertical: 'top', fontSize: font.body },
  contact: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
  },
  contactLabel: { flexShrink: 1, fontSize: font.heading, fontWeight: 'bold' },
  phone: { marginHorizontal: 16 },
  failed: { marginTop: 12, marginHorizontal: 16 },
  remarks: { ...card, padding: 16 },
  remarksText: { fontSize: font.small },
  footer: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
});
