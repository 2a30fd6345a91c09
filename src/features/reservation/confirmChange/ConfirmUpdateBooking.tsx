import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { priceText } from '@/data/booking/bookingPrice';
import { useStyles } from '@/data/store/hooks';
import { SummaryTable, type SummaryRow } from '@/features/confirm/booking/SummaryTable';
import type { ChangedReservation } from '@/features/menu/order';
import { OPTION_CONFIRM_UPDATE } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { accentText, font, ground, hairline, quietText, radius, surface, TARGET } from '@/ui/look';
import { NavbarConfirm } from '@/ui/NavbarConfirm';
import { MainButton, SecondaryButton, LoadingComponent, Retry, Text, Touchable } from '@/ui/UiKit';

import { ChangeCoupons } from '../ChangeCoupons';
import { couponText, dayOf, menuText, nominationText } from './confirmChange.rules';
import { useConfirmChange, type ConfirmChangeParams } from './useConfirmChange';

const EVENTS = OPTION_CONFIRM_UPDATE;
const nothing: ChangedReservation = { reservations: [] };

/** The last look at a change before it is sent. */
export function ConfirmUpdateBooking({ route }: ScreenProps<ConfirmChangeParams>) {
  const styles = useStyles(sheet);
  const { dataUpdate: change = nothing, dataDetail: shop, ...params } = route.params ?? {};
  const confirm = useConfirmChange(change, params);
  const { coupons, items, price } = confirm;
  const [isChoosing, setChoosing] = useState(false);
  const list = coupons.data;
  const hasCoupons = !!list && list.singleCoupon.length + list.overallCoupon.length > 0;
  const shownPrice = priceText(price.data, { singleCoupon: items }, shop?.setting_price_display);

  const rows: SummaryRow[] = [
    {
      label: t('ConfirmBooking.bookingNo'),
      value: String(change.reservations[0]?.reservation_code ?? ''),
    },
    { label: t('ConfirmBooking.shop_name'), value: change.shop_name },
    { label: t('ConfirmBooking.number_of_reservations'), value: change.max_pax },
    { label: t('ConfirmBooking.reservation_time'), value: <Start change={change} /> },
    {
      label: t('ConfirmBooking.therapist'),
      value: String(change.therapist_name || nominationText(change)),
    },
    {
      label: t('ConfirmBooking.treatment_time'),
      value: `${change.treatment_minutes ?? ''}${t('ChoosePerson.minutes')}`,
    },
    { label: t('ConfirmChange.menu'), value: menuText(change) },
    ...(hasCoupons || items.length > 0 || !list
      ? [
          {
            label: t('ConfirmChange.coupons'),
            value: couponText(items),
            isAwaited: coupons.status === 'loading',
          },
        ]
      : []),
    {
      label: t('ConfirmBooking.price'),
      value: shownPrice || '-',
      isMain: true,
      note: confirm.priceNote,
      isAwaited: price.status === 'loading' && !shownPrice,
      onRetry: price.status === 'error' && !shownPrice ? price.reload : undefined,
    },
  ];

  return (
    <View style={styles.screen}>
      <NavbarConfirm
        label={t('completeBooking.cancel')}
        actionBack={confirm.leave}
        paramName={EVENTS.Res_change_check_return}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <SummaryTable rows={rows} />
        {coupons.status === 'error' && (
          <Retry
            text={t('ChangeReservation.couponsFailed')}
            onPress={coupons.reload}
            style={styles.coupons}
          />
        )}
        {hasCoupons && list.canChoose && (
          <View style={styles.coupons}>
            <SecondaryButton
              label={t('ConfirmChange.changeCoupons')}
              icon="ticket"
              onPress={() => setChoosing(true)}
              eventName={EVENTS.Res_change_check_change_coupon}
              style={styles.couponButton}
              labelStyle={styles.couponLabel}
            />
            <Text style={styles.note}>{t('ConfirmChange.couponsNote')}</Text>
          </View>
        )}
      </ScrollView>
      <View style={styles.footer}>
        <MainButton
          label={t('ConfirmChange.send')}
          loading={confirm.isSending}
          onPress={confirm.save}
          eventName={EVENTS.Res_change_check_OK}
        />
        <Touchable
          onPress={confirm.leave}
          disable={confirm.isSending}
          eventName={EVENTS.Res_change_check_cancel}
          style={styles.leave}
        >
          <Text style={styles.leaveLabel}>{t('ChangeReservation.leave')}</Text>
        </Touchable>
      </View>
      {isChoosing && !!list && (
        <ChangeCoupons
          change={change}
          list={list}
          items={items}
          onChoose={confirm.choose}
          onRefresh={coupons.reload}
          onClose={() => setChoosing(false)}
        />
      )}
      {confirm.isLoading && <LoadingComponent />}
    </View>
  );
}

function Start({ change }: { change: ChangedReservation }) {
  const styles = useStyles(sheet);
  const { date, name } = dayOf(change);
  return (
    <>
      <View style={styles.day}>
        <Text style={styles.start}>{date}</Text>
        {!!name && <Text style={styles.badge}>{name}</Text>}
      </View>
      <Text style={styles.start}>{change.reservation_start_time}</Text>
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingBottom: 20 },
  day: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  start: { fontSize: font.heading, fontWeight: 'bold', color: accentText },
  badge: {
    paddingVertical: 2,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
    fontSize: font.note,
    color: accentText,
  },
  coupons: { marginTop: 16, marginHorizontal: 16 },
  couponButton: { borderColor: Colors.persimmon },
  couponLabel: { color: accentText },
  note: { marginTop: 8, textAlign: 'center', fontSize: font.note, color: quietText },
  footer: {
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  leave: { minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
  leaveLabel: { fontSize: font.small, textDecorationLine: 'underline' },
});
